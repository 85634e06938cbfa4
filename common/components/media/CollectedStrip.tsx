import { useEffect, useRef } from 'react';
import { ScrollView, type ScrollViewInstance, Text, View } from 'react-native';
import type { UploadedMedia } from '@/features/media/data/uploadedMedia';
import type { PickedFile } from '@/platform/media/pickers.types';
import { useLocalize } from '@/src/state/storeHooks';
import { Icon } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { cameraStyles } from './Camera.styles';
import { MediaThumb } from './MediaThumb';

type CollectedProps = {
  taken: readonly PickedFile[];
  pictures: readonly UploadedMedia[];
  onRemove: (media: PickedFile) => void;
  onDelete?: (picture: UploadedMedia, index: number) => void;
  onDone: () => void;
};

/** The camera's thumbnails: first the new photos, then the images that were selected before the camera opened. */
export function CollectedStrip({ taken, pictures, onRemove, onDelete, onDone }: CollectedProps) {
  const t = useLocalize();
  const strip = useRef<ScrollViewInstance>(null);
  useEffect(() => strip.current?.scrollTo({ x: 0 }), [taken.length]);
  const sheet = cameraStyles.style;
  if (taken.length + pictures.length === 0) return null;
  return (
    <View style={sheet.collected}>
      <ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={sheet.stripContent}
      >
        {taken.map((media) => (
          <MediaThumb key={media.uri} uri={media.uri} mimeType={media.mime} onDelete={() => onRemove(media)} />
        ))}
        {pictures.map((picture, index) => (
          <MediaThumb
            key={picture.uri}
            uri={picture.uri}
            mimeType={picture.mime}
            onDelete={onDelete && (() => onDelete(picture, index))}
          />
        ))}
      </ScrollView>
      {taken.length > 0 && (
        <Touchable accessibilityLabel={t('camera_done', { count: taken.length })} onPress={onDone} style={sheet.done}>
          <Icon icon="ok" size={18} style={sheet.glyph} />
          <Text style={sheet.count}>{taken.length}</Text>
        </Touchable>
      )}
    </View>
  );
}
