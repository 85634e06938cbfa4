import { useEffect, useRef } from 'react';
import { Keyboard, KeyboardAvoidingView, ScrollView, type ScrollViewInstance, type ScrollViewProps, StyleSheet, TextInput, View } from 'react-native';

type Props = ScrollViewProps & {
  /** Points to leave between the focused field and the keyboard, so that what follows the field shows too. */
  space?: number;
};

/** How far the content is scrolled, and where the keyboard begins while it shows. */
type Place = { offset: number; keyboardTop?: number };

function uncoverField(scrollView: ScrollViewInstance | null, { offset, keyboardTop }: Place, space: number) {
  if (keyboardTop === undefined) return;
  TextInput.State.currentlyFocusedInput()?.measureInWindow((_x, y, _width, height) => {
    const covered = y + height + space - keyboardTop;
    if (covered > 0) scrollView?.scrollTo({ y: offset + covered });
  });
}

/**
 * A scroll view for forms: the field that the user types in stays above the keyboard, and a tap on a button reaches it
 * at once. The content is at least as high as the view.
 */
export function KeyboardScrollView({ space = 80, children, contentContainerStyle, ...rest }: Props) {
  const scrollView = useRef<ScrollViewInstance>(null);
  const place = useRef<Place>({ offset: 0 });

  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => {
        place.current.keyboardTop = endCoordinates.screenY;
        uncoverField(scrollView.current, place.current, space);
      }),
      Keyboard.addListener('keyboardDidHide', () => {
        place.current.keyboardTop = undefined;
      }),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, [space]);

  return (
    <KeyboardAvoidingView behavior="padding" style={styles.fill}>
      <ScrollView
        ref={scrollView}
        bounces={false}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          place.current.offset = nativeEvent.contentOffset.y;
        }}
        {...rest}
        contentContainerStyle={[styles.content, contentContainerStyle]}
      >
        <View onFocus={() => uncoverField(scrollView.current, place.current, space)} style={styles.content}>
          {children}
        </View>
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1 },
});
