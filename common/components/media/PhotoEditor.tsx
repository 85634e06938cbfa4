import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { fetchAsDataUri } from '@/features/media/data/fetchAsDataUri';
import { isDataAddress } from '@/features/media/data/uploadedMedia';
import { AppConstants } from '@/src/core/constants';
import { parseJson } from '@/src/core/parseJson';
import { useLocalize } from '../connected';
import { HostedPage, type HostedPageHandle } from '../hostedPage/HostedPage';
import { isDiscarded } from '../hooks/isDiscarded';
import type { ImageEditorProps, PhotoEditorHandle } from './ImageEditor';

/** The keyboard's height when the system tells none. */
const USUAL_KEYBOARD = 400;

/** The hosted photo editor. It gets one picture, and gives it back in pieces. */
export default function PhotoEditor({
  source,
  onClose,
  onEdited,
  ref,
}: ImageEditorProps & { ref?: Ref<PhotoEditorHandle> }) {
  const t = useLocalize();
  const { bottom } = useSafeAreaInsets();
  const page = useRef<HostedPageHandle>(null);
  const pieces = useRef<string[]>([]);
  const [isPageThere, setPageThere] = useState(false);
  const [picture, setPicture] = useState<string>();
  /** Of the page together with its picture. */
  const [state, setState] = useState<'loading' | 'failed' | 'complete'>('loading');
  const [attempt, setAttempt] = useState(0);
  const [address] = useState(source.uri ?? '');

  useEffect(() => {
    let isGone = false;
    void fetchAsDataUri(address, 'fullScreen').then((found) => {
      if (isGone) return;
      if (found) setPicture(found);
      else setState('failed');
    });
    return () => {
      isGone = true;
    };
  }, [address, attempt]);
  function beginAgain() {
    setPageThere(false);
    setState('loading');
    setAttempt(attempt + 1);
  }

  const canOpen = isPageThere && picture !== undefined;
  useEffect(() => {
    if (canOpen) page.current?.send(JSON.stringify({ url: picture, headers: {} }));
  }, [canOpen, picture]);

  const tellKeyboard = useEffectEvent((height: number) =>
    page.current?.send(JSON.stringify({ keyboardHeight: Math.max(0, height) })),
  );
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) =>
        tellKeyboard((endCoordinates?.height || USUAL_KEYBOARD) - bottom),
      ),
      Keyboard.addListener('keyboardDidHide', () => tellKeyboard(0)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, [bottom]);

  function hear(text: string) {
    const { type, data } = parseJson<{ type?: unknown; data?: unknown }>(text, {});
    if (type === 'ready') setState('complete');
    if (type === 'newUpload') pieces.current = [];
    if (type === 'upload' && typeof data === 'string') pieces.current.push(data);
    if (type === 'quit') onClose();
    if (type !== 'uploadComplete') return;
    const edited = pieces.current.join('');
    if (isDataAddress(edited)) onEdited(edited);
    else onClose();
  }

  // Only the page knows whether something was changed. Its own cross asks by itself.
  async function leave() {
    if (state !== 'complete' || (await isDiscarded(t, 'photo_discard'))) onClose();
  }
  useImperativeHandle(ref, () => ({ leave: () => void leave() }));

  return (
    <HostedPage
      ref={page}
      isDark
      address={AppConstants.IMAGE_EDITOR_URL}
      prefersCopy
      state={state}
      onText={hear}
      onReady={() => setPageThere(true)}
      onRetry={beginAgain}
      onClose={onClose}
    />
  );
}
