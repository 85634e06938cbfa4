import { type ReactNode, useRef, useState } from 'react';
import { type GestureResponderEvent, type RefreshControlProps, StyleSheet, View, type ViewInstance } from 'react-native';
import { Loader } from './Loader';

type Props = Pick<RefreshControlProps, 'refreshing' | 'onRefresh' | 'style'> & { children?: ReactNode };

/** How far the list comes down before it is refreshed, and where it waits meanwhile. */
const FAR_ENOUGH = 60;

/** Lets a list be pulled down in the browser too, which knows no such thing. The list puts itself inside. */
export function RefreshControl({ refreshing, onRefresh, style, children }: Props) {
  const frame = useRef<ViewInstance>(null);
  const start = useRef<number>(undefined);
  const [pull, setPull] = useState(0);

  function begin({ nativeEvent }: GestureResponderEvent) {
    const list = (frame.current as unknown as HTMLElement).lastElementChild;
    start.current = list?.scrollTop === 0 ? nativeEvent.touches[0]?.pageY : undefined;
  }
  function move({ nativeEvent }: GestureResponderEvent) {
    const y = nativeEvent.touches[0]?.pageY;
    if (start.current !== undefined && y !== undefined) setPull(Math.min(Math.max((y - start.current) / 2, 0), FAR_ENOUGH));
  }
  function end() {
    if (pull === FAR_ENOUGH) onRefresh?.();
    setPull(0);
  }
  return (
    <View ref={frame} onTouchStart={begin} onTouchMove={move} onTouchEnd={end} onTouchCancel={end} style={[style, styles.frame]}>
      <View aria-hidden={!refreshing} style={[styles.spinner, { height: refreshing ? FAR_ENOUGH : pull }]}>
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
