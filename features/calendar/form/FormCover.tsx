import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { useLocalize, useSelect, useAppDispatch } from '@/common/components/connected';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { ProgressPictureUpload } from '@/common/components/pictures/ProgressPictureUpload';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { imagePickerOptions } from '@/features/media/data/imagePickerOptions';
import { type CalendarEvent, colorOf } from '../data/calendarEvent';
import { actions } from '../data/objectCore';
import { eventFormStyles } from './EventForm.styles';

type Props = { event: CalendarEvent; /** Rendered over the cover image. */ children?: ReactNode };

/** The event's cover image, with a button to change it. A new image is saved as soon as it is uploaded. */
export function FormCover({ event, children }: Props) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { ocId, data } = event;
  // The key of the upload's status. Contains the event id, so that an upload for another event is never used here.
  const statusId = `event cover ${ocId}`;
  const { url } = useSelect(fileTransfer.selectors.status, statusId);
  const [urlBefore] = useState(url);
  const keep = useEffectEvent(() => {
    if (url && url !== urlBefore)
      dispatch(actions.requestUpdateObjectCore('Event', ocId, { imageCover: { data: url } }));
  });
  useEffect(() => keep(), [url]);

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
