import { type Ref, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HostedPage } from '@/common/components/hostedPage/HostedPage';
import { Camera } from '@/common/components/media/Camera';
import { useDelayedFlag } from '@/common/components/hooks/useDelayedFlag';
import { KeyboardSpace } from '@/platform/keyboard/KeyboardSpace';
import { AppConstants } from '@/src/core/constants';
import * as network from '@/src/state/network';
import { useSelect } from '@/src/state/storeHooks';
import type { ArticleBlock } from './data/noteContent';
import { notesStyles } from './notes.styles';
import { PlainEditor } from './PlainEditor';
import { type EditorHandle, useEditorPage } from './useEditorPage';
import { usePictureChoice } from './usePictureChoice';

type Props = {
  ref?: Ref<EditorHandle>;
  /** The note's current content. The native fallback editor starts from it if the hosted editor page fails to load. */
  content: readonly ArticleBlock[];
  /** Called repeatedly with the note's full content. */
  onChange: (content: readonly ArticleBlock[]) => void;
  onClose: () => void;
};

/** How long to wait for the hosted editor page before falling back to the native `PlainEditor`. */
const LOAD_TIMEOUT_MS = 5000;
const OFFLINE_LOAD_TIMEOUT_MS = 1500;

/** The note editor: the hosted editor page with a plain native fallback, plus the camera for inserting images. */
export function ArticleEditor({ ref, content, onChange, onClose }: Props) {
  const { bottom } = useSafeAreaInsets();
  const { choosePicture, camera } = usePictureChoice();
  const { page, isOpen, onReady, onText } = useEditorPage({ ref, initialContent: content, onChange, choosePicture });
  const isConnected = useSelect(network.selectors.isConnected);
  /** Undefined until the hosted page has loaded ("page") or the native `PlainEditor` replaces it ("plain"). */
  const [editor, setEditor] = useState<'page' | 'plain'>();
  const hasTimedOut = useDelayedFlag(!editor, isConnected ? LOAD_TIMEOUT_MS : OFFLINE_LOAD_TIMEOUT_MS);
  if (!editor && (isOpen || hasTimedOut)) setEditor(isOpen ? 'page' : 'plain');
  return (
    <View style={notesStyles.style.fill}>
      {editor === 'plain' ? (
        <PlainEditor initialContent={content} {...{ onChange, choosePicture }} />
      ) : (
        <>
          <HostedPage
            ref={page}
            uri={AppConstants.ARTICLE_EDITOR_URL}
            prefersCache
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
