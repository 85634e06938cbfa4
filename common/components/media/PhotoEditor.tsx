import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { fetchAsDataUri } from '@/features/media/data/fetchAsDataUri';
import { isDataAddress } from '@/features/media/data/uploadedMedia';
import { WebPage } from '@/platform/WebPage';
import type { WebPageHandle } from '@/platform/WebPage.types';
import { AppConstants } from '@/src/core/constants';
import { parseJson } from '@/src/core/parseJson';
import { Loader } from '../Loader';
import { Notice } from '../Notice';
import type { ImageEditorProps } from './ImageEditor';
import { photoEditorStyles } from './PhotoEditor.styles';

/** Milliseconds in which page and picture have to be there, and then the page has to show it. */
const PATIENCE = { loading: 30_000, opening: 10_000 };
/** The keyboard's height when the system tells none. */
const USUAL_KEYBOARD = 400;

/** The hosted photo editor. It gets one picture, and gives it back in pieces. */
export default function PhotoEditor({ source, onClose, onEdited }: ImageEditorProps) {
  const { top, bottom } = useSafeAreaInsets();
  const page = useRef<WebPageHandle>(null);
  const pieces = useRef<string[]>([]);
  const [isPageThere, setPageThere] = useState(false);
  const [picture, setPicture] = useState<string>();
  const [phase, setPhase] = useState<'waiting' | 'ready' | 'failed'>('waiting');
  const [address] = useState(source.uri ?? '');

  useEffect(() => {
    let isGone = false;
    void fetchAsDataUri(address, 'fullScreen').then((found) => {
      if (isGone) return;
      if (found) setPicture(found);
      else setPhase('failed');
    });
    return () => {
      isGone = true;
    };
  }, [address]);

  const canOpen = isPageThere && picture !== undefined;
  useEffect(() => {
    if (canOpen) page.current?.send(JSON.stringify({ url: picture, headers: {} }));
  }, [canOpen, picture]);
  useEffect(() => {
    if (phase !== 'waiting') return undefined;
    const timer = setTimeout(() => setPhase('failed'), canOpen ? PATIENCE.opening : PATIENCE.loading);
    return () => clearTimeout(timer);
  }, [phase, canOpen]);

  const tellKeyboard = useEffectEvent((height: number) => page.current?.send(JSON.stringify({ keyboardHeight: Math.max(0, height) })));
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => tellKeyboard((endCoordinates?.height || USUAL_KEYBOARD) - bottom)),
      Keyboard.addListener('keyboardDidHide', () => tellKeyboard(0)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, [bottom]);

  function hear(text: string) {
    const { type, data } = parseJson<{ type?: unknown; data?: unknown }>(text, {});
    if (type === 'ready') setPhase('ready');
    if (type === 'newUpload') pieces.current = [];
    if (type === 'upload' && typeof data === 'string') pieces.current.push(data);
    if (type === 'quit') onClose();
    if (type !== 'uploadComplete') return;
    const edited = pieces.current.join('');
    if (isDataAddress(edited)) onEdited(edited);
    else onClose();
  }

  const sheet = photoEditorStyles.style;
  if (phase === 'failed') {
    return (
      <View style={[sheet.notice, { paddingTop: top, paddingBottom: bottom }]}>
        <Notice icon="replay" text="photo_editor_failed" action={{ label: 'close', onPress: onClose }} />
      </View>
    );
  }
  return (
    <View style={[sheet.screen, { paddingTop: top, paddingBottom: bottom }]}>
      <WebPage
        ref={page}
        address={AppConstants.IMAGE_EDITOR_URL}
        prefersCopy
        style={sheet.page}
        onText={hear}
        onLoad={(isThere) => (isThere ? setPageThere(true) : setPhase('failed'))}
      />
      {phase === 'waiting' && (
        <View style={sheet.cover}>
          <Loader size="large" colorVariable="white" />
        </View>
      )}
    </View>
  );
}
