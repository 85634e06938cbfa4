import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  Keyboard,
  type KeyboardEvent,
  ScrollView,
  type ScrollViewInstance,
  type ScrollViewProps,
  StyleSheet,
  TextInput,
  View,
  type ViewInstance,
} from 'react-native';

type Props = ScrollViewProps & {
  /** The gap between the focused input and the keyboard, in points. */
  space?: number;
};

/** The y positions of the keyboard's and the view's top edges, and how many points of the view the keyboard covers. */
type KeyboardPlace = { top: number; viewTop: number; covered: number };
const HIDDEN: KeyboardPlace = { top: Number.POSITIVE_INFINITY, viewTop: 0, covered: 0 };

/** A scroll view for forms. It scrolls the focused input into view when the keyboard covers that input. */
export function KeyboardScrollView({ space = 80, children, contentContainerStyle, onScroll, ...rest }: Props) {
  const view = useRef<ViewInstance>(null);
  const scrollView = useRef<ScrollViewInstance>(null);
  const scrolled = useRef(0);
  const [keyboard, setKeyboard] = useState(HIDDEN);

  useEffect(() => {
    // Measure the view: if the phone shrinks the window for the keyboard, the keyboard covers little of the view.
    const show = ({ endCoordinates: { screenY: top } }: KeyboardEvent) =>
      view.current?.measureInWindow((_x, y, _width, height) =>
        setKeyboard({ top, viewTop: y, covered: Math.max(0, y + height - top) }),
      );
    const listeners = [
      // iOS fires an event before the keyboard moves, Android only afterwards.
      Keyboard.addListener('keyboardWillShow', show),
      Keyboard.addListener('keyboardDidShow', show),
      Keyboard.addListener('keyboardDidHide', () => setKeyboard(HIDDEN)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);

  function uncoverField() {
    if (keyboard === HIDDEN) return;
    TextInput.State.currentlyFocusedInput()?.measureInWindow((_x, y, _width, height) => {
      // An input that does not fit is scrolled no further than to its first line.
      const covered = Math.min(y + height + space - keyboard.top, y - keyboard.viewTop);
      if (covered > 0) scrollView.current?.scrollTo({ y: scrolled.current + covered });
    });
  }
  const uncoverFirst = useEffectEvent(uncoverField);
  useEffect(() => uncoverFirst(), [keyboard]);

  return (
    <View ref={view} style={[styles.fill, { paddingBottom: keyboard.covered }]}>
      <ScrollView
        ref={scrollView}
        bounces={false}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        // The focused input may have grown.
        onContentSizeChange={uncoverField}
        onScroll={(event) => {
          scrolled.current = event.nativeEvent.contentOffset.y;
          onScroll?.(event);
        }}
        {...rest}
        contentContainerStyle={[styles.content, contentContainerStyle]}
      >
        <View onFocus={uncoverField} style={styles.content}>
          {children}
        </View>
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1 },
});
