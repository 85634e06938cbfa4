import { type Ref, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HostedPage } from '@/common/components/HostedPage';
import { Camera } from '@/common/components/media/Camera';
import { KeyboardSpace } from '@/platform/KeyboardSpace';
import { AppConstants } from '@/src/core/constants';
import { keepShot } from './data/keepShot';
import type { ArticleBlock } from './data/noteContent';
import { notesStyles } from './notes.styles';
import { type EditorHandle, useEditorPage } from './useEditorPage';

type Props = {
  ref?: Ref<EditorHandle>;
  initialContent: readonly ArticleBlock[];
  /** Gets all that is written, again and again. */
  onChange: (content: readonly ArticleBlock[]) => void;
  onClose: () => void;
};

/** Where a note is written: the firm's editor page, and the camera for its pictures. */
export function ArticleEditor({ ref, initialContent, onChange, onClose }: Props) {
  const { bottom } = useSafeAreaInsets();
  const [isCameraOpen, setCameraOpen] = useState(false);
  const { page, insertPicture, ...talk } = useEditorPage({ ref, initialContent, onChange, onPicture: () => setCameraOpen(true) });
  return (
    <View style={notesStyles.style.fill}>
      <HostedPage
        ref={page}
        address={AppConstants.ARTICLE_EDITOR_URL}
        prefersCopy
        hasHeader
        state={talk.isOpen ? 'complete' : 'loading'}
        onReady={talk.onReady}
        onText={talk.onText}
        onClose={onClose}
      />
      <KeyboardSpace inset={bottom} />
      <Camera
        isOpen={isCameraOpen}
        onClose={() => setCameraOpen(false)}
        onComplete={async ([shot]) => {
          setCameraOpen(false);
          if (shot) await insertPicture(await keepShot(shot));
        }}
      />
    </View>
  );
}
