import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import {
  FlatList,
  type FlatListProps,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  StyleSheet,
  View,
} from 'react-native';
import { listKeyboardProps } from '@/platform/keyboard/listKeyboardProps';

export type AnimatedFlatListRef = {
  /** Scrolls to the end of the list, unless the user has scrolled back to earlier items. */
  scrollToEnd: () => void;
  scrollToEndForce: () => void;
};

type Props<Item> = {
  ref?: Ref<AnimatedFlatListRef>;
  flatListProps: FlatListProps<Item>;
  /** Scrolls to the end whenever the number of items changes, even if the user is reading earlier items. */
  alwaysScroll?: boolean;
  /** Delay before each scroll, in milliseconds. */
  animationTime?: number;
};

/** Within this distance of the list's end, in points, the user counts as being at the end. */
const SCROLLED_BACK_THRESHOLD = 20;

/** A list that stays at its end, like a chat, when items are added or the keyboard opens. */
export function AnimatedFlatList<Item>({ ref, flatListProps, alwaysScroll = false, animationTime = 500 }: Props<Item>) {
  const { data, inverted, contentContainerStyle } = flatListProps;
  const list = useRef<FlatList<Item>>(null);
  const position = useRef({ offset: 0, contentHeight: 0, isScrolledBack: false });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function scrollToEnd() {
    if (position.current.isScrolledBack) return;
    timer.current ??= setTimeout(() => {
      timer.current = undefined;
      list.current?.scrollToOffset({ offset: inverted ? 0 : position.current.contentHeight });
    }, animationTime);
  }
  function scrollToEndForce() {
    position.current.isScrolledBack = false;
    scrollToEnd();
  }
  useImperativeHandle(ref, () => ({ scrollToEnd, scrollToEndForce }));

  const count = data?.length ?? 0;
  const handleCountChange = useEffectEvent(() => (alwaysScroll ? scrollToEndForce() : scrollToEnd()));
  useEffect(() => handleCountChange(), [count]);

  function handleScroll({
    nativeEvent: { contentOffset, contentSize, layoutMeasurement },
  }: NativeSyntheticEvent<NativeScrollEvent>) {
    const offset = contentOffset.y;
    const distance = inverted ? offset : contentSize.height - layoutMeasurement.height - offset;
    const isMovingBack = inverted ? offset > position.current.offset : offset < position.current.offset;
    position.current.offset = offset;
    if (distance < SCROLLED_BACK_THRESHOLD) position.current.isScrolledBack = false;
    else if (isMovingBack) position.current.isScrolledBack = true;
  }

  return (
    <View style={styles.space}>
      {count > 0 && (
        <FlatList
          ref={list}
          {...listKeyboardProps}
          onLayout={scrollToEnd}
          onScroll={handleScroll}
          onContentSizeChange={(_width, height) => {
            position.current.contentHeight = height;
            scrollToEnd();
          }}
          {...flatListProps}
          contentContainerStyle={[!inverted && styles.atBottom, contentContainerStyle]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ space: { flex: 1 }, atBottom: { flexGrow: 1, justifyContent: 'flex-end' } });
