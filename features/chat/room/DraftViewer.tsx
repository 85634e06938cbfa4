import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImageFullScreen } from '@/common/components/media/ImageFullScreen';
import { VideoFullScreen } from '@/common/components/media/VideoFullScreen';
import { Pager } from '@/common/components/player/Pager';
import { usePager } from '@/common/components/player/usePager';
import type { DraftMedia } from './useDraftMedia';

type Props = { media: DraftMedia; openedUri: string; onClose: () => void };

/** What is about to be sent, over the whole screen: to look at, to edit, or to leave out. */
export default function DraftViewer({ media, openedUri, onClose }: Props) {
  const { pictures, removePicture, replacePicture } = media;
  const pager = usePager({
    pages: pictures.map(({ uri }) => ({ key: uri })),
    openAt: Math.max(
      0,
      pictures.findIndex(({ uri }) => uri === openedUri),
    ),
  });
  const isEmpty = pictures.length === 0;
  useEffect(() => {
    if (isEmpty) onClose();
  }, [isEmpty, onClose]);
  return (
    <View style={styles.screen}>
      <Pager
        pager={pager}
        renderPage={({ page, screen }) => {
          const picture = pictures[page];
          if (!picture) return null;
          const shared = {
            source: { uri: picture.uri },
            isHidden: screen !== 0,
            onClose,
            onDelete: () => {
              removePicture(picture);
              onClose();
            },
          };
          if (picture.mime?.startsWith('video')) return <VideoFullScreen {...shared} />;
          return <ImageFullScreen {...shared} allowEdit zoomParams={{ disableScroll: pager.hold }} onEdited={(edited) => replacePicture(picture, edited)} />;
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: 'black' } });
