import { type Ref, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelect } from '@/common/components/connected';
import { HostedPage } from '@/common/components/hostedPage/HostedPage';
import { Camera } from '@/common/components/media/Camera';
import { useDelayedFlag } from '@/common/components/hooks/useDelayedFlag';
import { KeyboardSpace } from '@/platform/keyboard/KeyboardSpace';
import { AppConstants } from '@/src/core/constants';
import * as network from '@/src/state/network';
import type { ArticleBlock } from './data/noteContent';
import { notesStyles } from './notes.styles';
import { PlainEditor } from './PlainEditor';
import { type EditorHandle, useEditorPage } from './useEditorPage';
import { usePictureChoice } from './usePictureChoice';

type Props = {
  ref?: Ref<EditorHandle>;
  /** What the note holds, also when one editor takes over from the other. */
  content: readonly ArticleBlock[];
  /** Gets all that is written, again and again. */
  onChange: (content: readonly ArticleBlock[]) => void;
  onClose: () => void;
};

/** Milliseconds in which the page has to be there, with a network and without one: a thought does not wait any longer. */
const PATIENCE = 5000;
const PATIENCE_OFFLINE = 1500;

/** Where a note is written: the firm's editor page, or else the app's own plain one, and the camera for its pictures. */
export function ArticleEditor({ ref, content, onChange, onClose }: Props) {
  const { bottom } = useSafeAreaInsets();
  const { choosePicture, camera } = usePictureChoice();
  const { page, isOpen, onReady, onText } = useEditorPage({ ref, initialContent: content, onChange, choosePicture });
  const isConnected = useSelect(network.selectors.isConnected);
  /** The plain one stays, whatever the network does later: nobody's words change their place while they are written. */
  const [editor, setEditor] = useState<'page' | 'plain'>();
  const isLate = useDelayedFlag(!editor, isConnected ? PATIENCE : PATIENCE_OFFLINE);
  if (!editor && (isOpen || isLate)) setEditor(isOpen ? 'page' : 'plain');
  return (
    <View style={notesStyles.style.fill}>
      {editor === 'plain' ? (
        <PlainEditor initialContent={content} {...{ onChange, choosePicture }} />
      ) : (
        <>
          <HostedPage
            ref={page}
            address={AppConstants.ARTICLE_EDITOR_URL}
            prefersCopy
            isEditor
            hasHeader
            state={isOpen ? 'complete' : 'loading'}
            onFail={() => setEditor('plain')}
            {...{ onReady, onText, onClose }}
          />
          <KeyboardSpace inset={bottom} />
        </>
      )}
      <Camera {...camera} />
    </View>
  );
}
