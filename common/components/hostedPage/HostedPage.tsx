import {
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isSafeUrl } from '@/platform/system/isSafeUrl';
import { WebPage } from '@/platform/views/WebPage';
import type { WebPageHandle, WebPageProps } from '@/platform/views/WebPage.types';
import type { ListState } from '@/src/state/app';
import { useLocalize } from '@/src/state/storeHooks';
import { hostedPageStyles } from './HostedPage.styles';
import { Icon } from '../icons/Icon';
import { LoadFailure } from '../page/LoadFailure';
import { Loader } from '../page/Loader';
import { Touchable } from '../buttons/Touchable';
import { useAutoRetry } from '../hooks/useAutoRetry';
import { DelayedSpinner } from '../page/DelayedSpinner';

/** Sends messages to the hosted page. Arguments are passed as data and never evaluated as script. */
export type HostedPageHandle = Omit<WebPageHandle, 'reload'>;

type Props = Omit<WebPageProps, 'style' | 'ref' | 'onLoad'> & {
  ref?: Ref<HostedPageHandle>;
  /** Called by the close button that is shown until the page has loaded. Then the page shows its own. */
  onClose: () => void;
  /** The state of a page that needs time after loading, e.g. to open a photo. The spinner stays until "complete". */
  state?: Extract<ListState, 'loading' | 'failed' | 'complete'>;
  /** Called after every load or reload, as soon as the page can receive messages. */
  onReady?: () => void;
  /** Shown instead of the spinner while the page is loading. */
  cover?: ReactNode;
  /** Uses a black background while loading, to match a dark page. */
  isDark?: boolean;
  /** Set when a header above already provides the close button and the top safe area inset. */
  hasHeader?: boolean;
  /** Called on every manual or automatic retry, so that the parent can reset `state`. */
  onRetry?: () => void;
  /** Called when the page cannot be shown. The parent can then show a fallback. */
  onFail?: () => void;
};

/** Timeout for loading the page: on some networks a request neither completes nor fails. */
const LOAD_TIMEOUT_MS = 30_000;

/** Shows a web page that we host, such as a game. Handles loading, errors and retries. */
export function HostedPage({
  ref,
  uri,
  onClose,
  state = 'complete',
  onReady,
  cover,
  isDark = false,
  hasHeader = false,
  onRetry,
  onFail,
  ...page
}: Props) {
  const t = useLocalize();
  const { top, bottom } = useSafeAreaInsets();
  const view = useRef<WebPageHandle>(null);
  const [load, setLoad] = useState<'running' | 'done' | 'failed'>('running');
  const [attempt, setAttempt] = useState(0);
  useImperativeHandle(
    ref,
    () => ({
      send: (text) => view.current?.send(text),
      call: (name, argument) => view.current?.call(name, argument),
      setTheme: (properties) => view.current?.setTheme(properties),
    }),
    [],
  );

  // In a browser, an empty URL is that of the app itself.
  const hasFailed = load === 'failed' || state === 'failed' || uri === '' || !isSafeUrl(uri);
  const reportFailure = useEffectEvent(() => onFail?.());
  useLayoutEffect(() => {
    if (hasFailed) reportFailure();
  }, [hasFailed]);
  const isReady = load === 'done' && state === 'complete';
  useEffect(() => {
    if (isReady || hasFailed) return undefined;
    const timer = setTimeout(() => setLoad('failed'), LOAD_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [isReady, hasFailed]);
  function handleRetry() {
    setLoad('running');
    setAttempt(attempt + 1);
    onRetry?.();
  }
  useAutoRetry(hasFailed, handleRetry);

  function finishLoad(hasLoaded: boolean) {
    setLoad(hasLoaded ? 'done' : 'failed');
    if (hasLoaded) onReady?.();
  }

  const isBlack = (isDark || cover !== undefined) && !hasFailed;
  const sheet = hostedPageStyles.style;
  return (
    <View style={[sheet.frame, isDark && sheet.dark, { paddingTop: hasHeader ? 0 : top, paddingBottom: bottom }]}>
      {!hasFailed && <WebPage key={attempt} ref={view} uri={uri} style={sheet.page} onLoad={finishLoad} {...page} />}
      {!isReady && (
        <View style={[sheet.cover, isBlack && sheet.dark]}>
          {!hasFailed && cover && <View style={StyleSheet.absoluteFill}>{cover}</View>}
          {!hasHeader && (
            <View style={[sheet.head, { paddingTop: top }]}>
              <Touchable accessibilityLabel={t('close')} onPress={onClose} hitSlop={10}>
                <Icon icon="close" size={20} style={isBlack ? sheet.lightGlyph : sheet.glyph} />
              </Touchable>
            </View>
          )}
          {hasFailed ? (
            <LoadFailure onRetry={handleRetry} />
          ) : (
            !cover && (
              <DelayedSpinner>
                {isBlack ? <Loader size="large" colorVariable="white" style={sheet.loader} /> : undefined}
              </DelayedSpinner>
            )
          )}
        </View>
      )}
    </View>
  );
}
