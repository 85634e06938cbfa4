import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { pressEscape } from '../keyboard/backButton.web';
import { isKeyUser } from '../keyboard/lastInput.web';
import type { WebPageProps } from './WebPage.types';

/** A browser's frame also "loads" the notice that a page could not be reached. What such a notice says is out of reach. */
const isWithinReach = (address: string) =>
  fetch(address, { mode: 'no-cors', cache: 'force-cache' }).then(
    () => true,
    () => false,
  );

/** A browser does not tell where a load has ended: the page has to come from the address that is given. */
export function WebPage({ address, style, ref, onText, onLoad }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const { href, origin } = new URL(address, location.href);
  const receive = useEffectEvent((text: string) => onText(text));

  useEffect(() => {
    const hear = ({ source, origin: sender, data }: MessageEvent<unknown>) => {
      if (source !== frame.current?.contentWindow || sender !== origin || typeof data !== 'string') return;
      // The page has no use for the key, and the app does not hear what is pressed in the frame.
      if (data === 'Escape') pressEscape();
      else receive(data);
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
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
    const isThere = await isWithinReach(href);
    // Whoever has come here by a key goes on in the page.
    if (isThere && isKeyUser() && document.activeElement?.contains(frame.current)) frame.current?.focus();
    onLoad?.(isThere);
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
