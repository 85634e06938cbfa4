import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { pressEscape } from '../keyboard/backButton.web';
import { isKeyboardUser } from '../keyboard/lastInput.web';
import type { WebPageProps } from './WebPage.types';

/** Checks whether the page can be loaded. The iframe's `load` event also fires for the browser's error page. */
const isReachable = (uri: string) =>
  fetch(uri, { mode: 'no-cors', cache: 'force-cache' }).then(
    () => true,
    () => false,
  );

/** Shows a web page in an iframe. Messages work only if the page does not redirect to another origin. */
export function WebPage({ uri, style, ref, onText, onLoad }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  /** The check of the latest load. The page's messages wait for it, so that `onLoad` is called before them. */
  const loadCheck = useRef(Promise.resolve(true));
  const { href, origin } = new URL(uri, location.href);
  const receive = useEffectEvent((text: string) => onText(text));

  useEffect(() => {
    const handleMessage = ({ source, origin: sender, data }: MessageEvent<unknown>) => {
      if (source !== frame.current?.contentWindow || sender !== origin || typeof data !== 'string') return;
      // Key events in the iframe do not reach the app, so the page forwards an unhandled Escape press.
      if (data === 'Escape') pressEscape();
      else void loadCheck.current.then(() => receive(data));
    };
    window.addEventListener('message', handleMessage);
    return () => window.removeEventListener('message', handleMessage);
  }, [origin]);

  useImperativeHandle(ref, () => {
    const send = (text: string) => frame.current?.contentWindow?.postMessage(text, origin);
    const call = (name: string, argument?: unknown) => send(JSON.stringify({ type: name, payload: argument }));
    return {
      send,
      call,
      setTheme: (properties) => call('setTheme', properties),
      reload: () => void (frame.current!.src = href),
    };
  }, [href, origin]);

  async function finishLoad() {
    loadCheck.current = isReachable(href);
    const isLoaded = await loadCheck.current;
    // For keyboard users, move the focus into the iframe.
    if (isLoaded && isKeyboardUser() && document.activeElement?.contains(frame.current)) frame.current?.focus();
    onLoad?.(isLoaded);
  }
  return (
    <View style={style}>
      <iframe
        ref={frame}
        src={href}
        title="Lumacrest"
        allow="autoplay"
        style={{ position: 'absolute', width: '100%', height: '100%', border: 0 }}
        onLoad={finishLoad}
      />
    </View>
  );
}
