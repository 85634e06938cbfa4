import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useLocalize, useAppDispatch } from '@/common/components/connected';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { ProgressPictureUpload } from '@/common/components/pictures/ProgressPictureUpload';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { imagePickerOptions } from '@/features/media/data/imagePickerOptions';
import { type CalendarEvent, colorOf } from '../data/calendarEvent';
import { coverUploadOf } from '../data/eventChanges';
import { eventFormStyles } from './EventForm.styles';

type Props = { event: CalendarEvent; /** Rendered over the cover image. */ children?: ReactNode };

/** The event's cover image, with a button to change it. A new image is saved as soon as it is uploaded. */
export function FormCover({ event, children }: Props) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { ocId, data } = event;
  const statusId = coverUploadOf(ocId);
  const sheet = eventFormStyles.style;
  return (
    <View style={[sheet.cover, { backgroundColor: colorOf(event) }]}>
      {data.imageCover && (
        <ImageOpti source={{ uri: data.imageCover }} format="card" resizeMode="cover" style={sheet.picture} />
      )}
      <ProgressPictureUpload statusId={statusId} />
      <View style={sheet.onCover}>{children}</View>
      <Touchable
        accessibilityLabel={t('take_picture')}
        onPress={() => dispatch(fileTransfer.actions.requestTakePictureAndUpload(imagePickerOptions.PICTURE, statusId))}
        style={sheet.camera}
      >
        <Icon icon="add-photo" size={24} style={sheet.cameraGlyph} />
      </Touchable>
    </View>
  );
}
