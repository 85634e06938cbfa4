import { StyleSheet, View } from 'react-native';
import { ImageFullScreen } from '@/common/components/media/ImageFullScreen';
import { VideoFullScreen } from '@/common/components/media/VideoFullScreen';
import { Pager } from '@/common/components/player/Pager';
import { usePager } from '@/common/components/player/usePager';
import type { Editing } from '../../viewer/useEdits';
import type { DraftMedia } from './useDraftMedia';

export type DraftViewerProps = Editing & { media: DraftMedia; openedUri: string };

/** Shows the images and videos of an unsent message full screen, to edit or remove them. */
export default function DraftViewer({ media, openedUri, edits, onEdited, onClose }: DraftViewerProps) {
  const { pictures, removePicture, replacePicture } = media;
  const pager = usePager({
    pages: pictures.map(({ uri }) => ({ key: uri })),
    openAt: Math.max(
      0,
      pictures.findIndex(({ uri }) => uri === openedUri),
    ),
  });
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
            onClose: () => onClose(),
            onDelete: () => {
              removePicture(picture);
              void onClose(picture.uri);
            },
          };
          if (picture.mime?.startsWith('video')) return <VideoFullScreen {...shared} />;
          return (
            <ImageFullScreen
              {...shared}
              allowEdit
              zoomParams={{ disableScroll: pager.hold }}
              edited={edits[picture.uri]}
              onEdited={(edited) => onEdited(picture.uri, edited)}
              onSend={(edited) => {
                replacePicture(picture, edited);
                void onClose(picture.uri);
              }}
            />
          );
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: 'black' } });
