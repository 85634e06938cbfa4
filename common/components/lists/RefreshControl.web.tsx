/*
 * Turns touch drags into a pull-to-refresh spinner. A touch that starts with the list at its top
 * is remembered, its moves open the spinner, and lifting the finger calls `onRefresh` if the
 * spinner is fully open. From then on the `refreshing` prop decides whether it stays open.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { type RefreshControlProps, StyleSheet, View, type ViewInstance } from 'react-native';
import { Loader } from '../page/Loader';

type Props = Pick<RefreshControlProps, 'refreshing' | 'onRefresh' | 'style'> & { children?: ReactNode };

/** How far the spinner must be pulled open to refresh, in points. It keeps this height during the refresh. */
const REFRESH_DISTANCE = 60;

/** Pull-to-refresh for the browser. Can be wrapped around a list, or rendered inside a list above the rows. */
export function RefreshControl({ refreshing, onRefresh, style, children }: Props) {
  const frame = useRef<ViewInstance>(null);
  const start = useRef<number>(undefined);
  const [pull, setPull] = useState(0);
  const isAround = Boolean(children);

  const begin = useEffectEvent((list: Element | null, y?: number) => {
    // Any other scroll position leaves `start` undefined, so `move` ignores the rest of that touch
    // and the list just scrolls.
    start.current = list?.scrollTop === 0 ? y : undefined;
  });
  const move = useEffectEvent((y?: number) => {
    // Half the finger's travel, kept within 0 and 60: a drag of 50 opens 25, and 120 or more opens
    // 60. The cap lets `end` test for equality.
    if (start.current !== undefined && y !== undefined)
      setPull(Math.min(Math.max((y - start.current) / 2, 0), REFRESH_DISTANCE));
  });
  const end = useEffectEvent(() => {
    if (pull === REFRESH_DISTANCE) onRefresh?.();
    setPull(0);
  });
  useEffect(() => {
    const own = frame.current as unknown as HTMLElement;
    // Without children the control sits inside the list, so its parent receives the touches and is
    // checked for its scroll position.
    const touched = isAround ? own : own.parentElement!;
    const listeners = new AbortController();
    const on = (type: 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel', react: (event: TouchEvent) => void) =>
      touched.addEventListener(type, react, { passive: true, signal: listeners.signal });
    on('touchstart', ({ touches }) => begin(isAround ? own.lastElementChild : touched, touches[0]?.pageY));
    on('touchmove', ({ touches }) => move(touches[0]?.pageY));
    on('touchend', () => end());
    on('touchcancel', () => end());
    return () => listeners.abort();
  }, [isAround]);

  return (
    <View ref={frame} style={[style, styles.frame]}>
      <View aria-hidden={!refreshing} style={[styles.spinner, { height: refreshing ? REFRESH_DISTANCE : pull }]}>
        <Loader />
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  spinner: { flexShrink: 0, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
});
