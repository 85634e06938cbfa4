import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { ProgressPictureUpload } from '@/common/components/pictures/ProgressPictureUpload';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import { type CalendarEvent, colorOf } from '../data/calendarEvent';
import { eventCover } from '../data/eventChanges';
import { actions } from '../data/objectCore';
import { eventFormStyles } from './EventForm.styles';

type Props = { event: CalendarEvent; /** Rendered over the cover image. */ children?: ReactNode };

/** The event's cover image, with a button to change it. A new photo is saved at once, without the form. */
export function FormCover({ event, children }: Props) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { ocId, data } = event;
  const sheet = eventFormStyles.style;
  return (
    <View style={[sheet.cover, { backgroundColor: colorOf(event) }]}>
      {data.imageCover && (
        <ImageOpti source={{ uri: data.imageCover }} format="card" resizeMode="cover" style={sheet.picture} />
      )}
      <ProgressPictureUpload change={eventCover} target={ocId} />
      <View style={sheet.onCover}>{children}</View>
      <Touchable
        accessibilityLabel={t('take_picture')}
        onPress={() => dispatch(actions.requestUploadCover(ocId))}
        style={sheet.camera}
      >
        <Icon icon="add-photo" size={24} style={sheet.cameraGlyph} />
      </Touchable>
    </View>
  );
}
