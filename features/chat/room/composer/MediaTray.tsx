import { useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { Loader } from '@/common/components/page/Loader';
import { lazily } from '@/common/components/page/lazily';
import { FullScreenModal } from '@/common/components/media/FullScreenModal';
import { MediaThumb } from '@/common/components/media/MediaThumb';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useLocalize } from '@/src/state/storeHooks';
import { useEdits } from '../../viewer/useEdits';
import { trayStyles } from './trays.styles';
import type { DraftMedia } from './useDraftMedia';
import type { DraftViewerProps } from './DraftViewer';

const DraftViewer = lazily<DraftViewerProps & { onPressBack: () => void }>(() => import('./DraftViewer'), {
  isPart: true,
});

type Props = { media: DraftMedia; onAdd: () => void };

/** The images and videos attached to the draft. A press opens them full screen, where images can be edited. */
export function MediaTray({ media, onAdd }: Props) {
  const t = useLocalize();
  const [openedUri, setOpenedUri] = useState<string>();
  const editing = useEdits(() => setOpenedUri(undefined));
  const { pictures, isAddingPictures, removePicture } = media;
  // Preload the viewer, so that the first press opens it at once.
  useEffect(() => void DraftViewer.preload(), []);
  const sheet = trayStyles.style;
  return (
    <>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={sheet.pictures}
      >
        {pictures.map((picture) => (
          <MediaThumb
            key={picture.uri}
            uri={picture.uri}
            mimeType={picture.mime}
            onPress={() => setOpenedUri(picture.uri)}
            onDelete={() => removePicture(picture)}
            style={sheet.picture}
          />
        ))}
        <Touchable accessibilityLabel={t('add_pictures')} onPress={onAdd} style={sheet.add}>
          {isAddingPictures ? <Loader /> : <Icon icon="add-photo" size={26} style={sheet.addGlyph} />}
        </Touchable>
      </ScrollView>
      {openedUri !== undefined && (
        <FullScreenModal onClose={() => void editing.onClose()} onBlur={editing.discard}>
          <DraftViewer media={media} openedUri={openedUri} {...editing} onPressBack={() => void editing.onClose()} />
        </FullScreenModal>
      )}
    </>
  );
}
