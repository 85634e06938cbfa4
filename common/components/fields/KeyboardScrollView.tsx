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
  /** Points to leave between the focused field and the keyboard, so that what follows the field shows too. */
  space?: number;
};

/** The height at which the keyboard begins, and how many points of the view lie behind it. */
type KeyboardPlace = { top: number; covered: number };
const HIDDEN: KeyboardPlace = { top: Number.POSITIVE_INFINITY, covered: 0 };

/**
 * A scroll view for forms: the field that the user types in stays above the keyboard, and a tap on a button reaches it
 * at once. The content is at least as high as the view.
 */
export function KeyboardScrollView({ space = 80, children, contentContainerStyle, onScroll, ...rest }: Props) {
  const view = useRef<ViewInstance>(null);
  const scrollView = useRef<ScrollViewInstance>(null);
  const scrolled = useRef(0);
  const [keyboard, setKeyboard] = useState(HIDDEN);

  useEffect(() => {
    // Measured on screen: above the view there may be a header, and some phones make room for the keyboard themselves.
    const show = ({ endCoordinates: { screenY: top } }: KeyboardEvent) =>
      view.current?.measureInWindow((_x, y, _width, height) =>
        setKeyboard({ top, covered: Math.max(0, y + height - top) }),
      );
    const listeners = [
      // iOS tells before the keyboard moves, Android afterwards.
      Keyboard.addListener('keyboardWillShow', show),
      Keyboard.addListener('keyboardDidShow', show),
      Keyboard.addListener('keyboardDidHide', () => setKeyboard(HIDDEN)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);

  function uncoverField() {
    if (keyboard === HIDDEN) return;
    TextInput.State.currentlyFocusedInput()?.measureInWindow((_x, y, _width, height) => {
      const covered = y + height + space - keyboard.top;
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
