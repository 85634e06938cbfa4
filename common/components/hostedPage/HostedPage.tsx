import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isSafeUrl } from '@/platform/system/isSafeUrl';
import { WebPage } from '@/platform/views/WebPage';
import type { WebPageHandle, WebPageProps } from '@/platform/views/WebPage.types';
import type { ListState } from '@/src/state/app';
import { useLocalize } from '../connected';
import { hostedPageStyles } from './HostedPage.styles';
import { Icon } from '../icons/Icon';
import { LoadFailure } from '../page/LoadFailure';
import { Loader } from '../page/Loader';
import { Touchable } from '../buttons/Touchable';
import { useAutoRetry } from '../hooks/useAutoRetry';
import { DelayedSpinner } from '../page/DelayedSpinner';

/** Talks to the page. What is passed stays data and never becomes script. */
export type HostedPageHandle = Omit<WebPageHandle, 'reload'>;

type Props = Omit<WebPageProps, 'style' | 'ref' | 'onLoad'> & {
  ref?: Ref<HostedPageHandle>;
  /** Leaves the page. The frame offers it for as long as the page cannot: later its own cross says so with a text. */
  onClose: () => void;
  /** How far the page itself is, when it has more to do than to load; "complete" once it shows what it is for. */
  state?: Extract<ListState, 'loading' | 'failed' | 'complete'>;
  /** The page has loaded, for the first time or anew: whatever it was sent before is gone. */
  onReady?: () => void;
  /** Shown while the page is on its way, in place of a spinner. */
  cover?: ReactNode;
  /** Black until it is there, like the page itself. */
  isDark?: boolean;
  /** It stands below a header, which has the way out and keeps clear of the phone's upper edge. */
  hasHeader?: boolean;
  /** The user, or the returning network, tries again: what `state` tells of may begin anew too. */
  onRetry?: () => void;
  /** The page could not be had: its caller may have something to put in its place. */
  onFail?: () => void;
};

/** Milliseconds in which a page has to be there: some networks neither answer nor fail. */
const PATIENCE = 30_000;

/**
 * The frame of a hosted page, such as a game or an editor. It fills its place, shows that the page is on its way, and offers
 * a way out, and another try, when it does not come.
 */
export function HostedPage({
  ref,
  address,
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

  const hasFailed = load === 'failed' || state === 'failed' || !isSafeUrl(address);
  const isThere = load === 'done' && state === 'complete';
  useEffect(() => {
    if (isThere || hasFailed) return undefined;
    const timer = setTimeout(() => setLoad('failed'), PATIENCE);
    return () => clearTimeout(timer);
  }, [isThere, hasFailed]);
  function tryAgain() {
    setLoad('running');
    setAttempt(attempt + 1);
    onRetry?.();
  }
  useAutoRetry(hasFailed, tryAgain);

  function finishLoad(hasCome: boolean) {
    setLoad(hasCome ? 'done' : 'failed');
    if (hasCome) onReady?.();
    else onFail?.();
  }

  const isBlack = (isDark || cover !== undefined) && !hasFailed;
  const sheet = hostedPageStyles.style;
  return (
    <View style={[sheet.frame, isDark && sheet.dark, { paddingTop: hasHeader ? 0 : top, paddingBottom: bottom }]}>
      {!hasFailed && (
        <WebPage key={attempt} ref={view} address={address} style={sheet.page} onLoad={finishLoad} {...page} />
      )}
      {!isThere && (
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
            <LoadFailure onRetry={tryAgain} />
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
