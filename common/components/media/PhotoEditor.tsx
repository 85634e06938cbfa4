import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { fetchAsDataUri } from '@/features/media/data/fetchAsDataUri';
import { isDataUri } from '@/features/media/data/uploadedMedia';
import { AppConstants } from '@/src/core/constants';
import { parseJson } from '@/src/core/parseJson';
import { HostedPage, type HostedPageHandle } from '../hostedPage/HostedPage';
import { useDiscardQuestion } from '../hooks/useDiscardQuestion';
import type { ImageEditorProps, PhotoEditorHandle } from './ImageEditor';

/** Fallback for when the system reports no keyboard height. */
const DEFAULT_KEYBOARD_HEIGHT = 400;

/** The photo editor, a web page that we host. It sends the edited image back in several messages. */
export default function PhotoEditor({
  source,
  onClose,
  onEdited,
  ref,
}: ImageEditorProps & { ref?: Ref<PhotoEditorHandle> }) {
  const { bottom } = useSafeAreaInsets();
  const page = useRef<HostedPageHandle>(null);
  const chunks = useRef<string[]>([]);
  const [isPageLoaded, setPageLoaded] = useState(false);
  const [picture, setPicture] = useState<string>();
  /** "complete" once the editor's web page has sent "ready", "failed" if the image could not be loaded. */
  const [state, setState] = useState<'loading' | 'failed' | 'complete'>('loading');
  const [attempt, setAttempt] = useState(0);
  const [address] = useState(source.uri ?? '');

  useEffect(() => {
    let isCancelled = false;
    void fetchAsDataUri(address, 'fullScreen').then((found) => {
      if (isCancelled) return;
      if (found) setPicture(found);
      else setState('failed');
    });
    return () => {
      isCancelled = true;
    };
  }, [address, attempt]);
  function retry() {
    setPageLoaded(false);
    setState('loading');
    setAttempt(attempt + 1);
  }

  const canOpen = isPageLoaded && picture !== undefined;
  useEffect(() => {
    if (canOpen) page.current?.send(JSON.stringify({ url: picture, headers: {} }));
  }, [canOpen, picture]);

  const sendKeyboardHeight = useEffectEvent((height: number) =>
    page.current?.send(JSON.stringify({ keyboardHeight: Math.max(0, height) })),
  );
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
        sendKeyboardHeight((endCoordinates?.height || DEFAULT_KEYBOARD_HEIGHT) - bottom),
      ),
      Keyboard.addListener('keyboardDidHide', () => sendKeyboardHeight(0)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, [bottom]);

  function handleMessage(text: string) {
    const { type, data } = parseJson<{ type?: unknown; data?: unknown }>(text, {});
    if (type === 'ready') setState('complete');
    if (type === 'newUpload') chunks.current = [];
    if (type === 'upload' && typeof data === 'string') chunks.current.push(data);
    if (type === 'quit') onClose();
    if (type !== 'uploadComplete') return;
    const edited = chunks.current.join('');
    if (isDataUri(edited)) onEdited(edited);
    else onClose();
  }

  // Ask for confirmation even if nothing was edited, because only the web page knows whether there are edits.
  const mayClose = useDiscardQuestion(state === 'complete', 'photo_discard');
  async function leave() {
    if (await mayClose()) onClose();
  }
  useImperativeHandle(ref, () => ({ leave: () => void leave() }));

  return (
    <HostedPage
      ref={page}
      isDark
      uri={AppConstants.IMAGE_EDITOR_URL}
      prefersCache
      state={state}
      onText={handleMessage}
      onReady={() => setPageLoaded(true)}
      onRetry={retry}
      onClose={onClose}
    />
  );
}
