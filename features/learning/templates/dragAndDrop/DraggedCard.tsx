import { type ComponentProps, useEffect, useRef } from 'react';
import { type AccessibilityActionEvent, StyleSheet, Text, View, type ViewInstance, type ViewProps } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { focusForKeyboardUser } from '@/platform/keyboard/dialogFocus';
import { keyboardActionProps } from '@/platform/keyboard/keyboardActionProps';
import type { Entry, StackCard } from './cards';
import { dragAndDropStyles } from './dragAndDrop.styles';

/** How long the menu of accessibility actions takes to close. Then the next card takes keyboard focus. */
const MENU_CLOSE_MS = 350;

const NO_SCROLLING = 'none' as ComponentProps<typeof GestureDetector>['touchAction'];
/** Stops a drag from scrolling the page on the web. Setting `touchAction` only on `GestureDetector` is not enough. */
const withoutScrolling = <Config,>(config: Config): Config => ({ ...config, touchAction: NO_SCROLLING });

type Props = {
  card: StackCard;
  isEven: boolean;
  /** True for the top card of the stack. */
  isTop: boolean;
  /** Accessibility actions for users who cannot drag: one per drop zone. */
  actions: readonly { name: string; label: string }[];
  onAction: (name: string) => void;
  /** Resolves to true if the card was released over a drop zone. Otherwise the card springs back. */
  onRelease: (x: number, y: number) => Promise<boolean>;
};

/** A draggable card of the stack. */
export function DraggedCard({ card, isEven, isTop, actions, onAction, onRelease }: Props) {
  const view = useRef<ViewInstance>(null);
  useEffect(() => {
    if (!isTop) return undefined;
    const timer = setTimeout(() => focusForKeyboardUser(view.current), MENU_CLOSE_MS);
    return () => clearTimeout(timer);
  }, [isTop]);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const lift = useSharedValue(0);
  async function release(atX: number, atY: number) {
    if (await onRelease(atX, atY)) return;
    x.set(withSpring(0));
    y.set(withSpring(0));
  }
  const pan = usePanGesture(
    withoutScrolling({
      minDistance: 0,
      onBegin: () => {
        'worklet';
        lift.set(withSpring(1));
      },
      onUpdate: ({ translationX, translationY }) => {
        'worklet';
        x.set(translationX);
        y.set(translationY);
      },
      onFinalize: ({ absoluteX, absoluteY }) => {
        'worklet';
        lift.set(withSpring(0));
        scheduleOnRN(release, absoluteX, absoluteY);
      },
    }),
  );
  const moved = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: 1 + lift.get() * 0.05 }],
  }));
  const choices = {
    accessibilityActions: actions,
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) => onAction(nativeEvent.actionName),
  };
  const sheet = dragAndDropStyles.style;
  return (
    <GestureDetector gesture={pan} touchAction={NO_SCROLLING}>
      <Animated.View
        ref={view}
        accessible={isTop}
        aria-hidden={!isTop}
        accessibilityLabel={card.entry.card?.text}
        accessibilityRole="button"
        tabIndex={isTop ? 0 : -1}
        {...choices}
        {...(keyboardActionProps(choices, true) as ViewProps)}
        style={[sheet.card, moved]}
      >
        <View style={[sheet.turned, isEven && sheet.turnedEven]}>
          <CardContent card={card.entry.card} />
        </View>
      </Animated.View>
    </GestureDetector>
  );
}

/** A card's content: an image, a text, or both. */
export function CardContent({
  card: { text, image } = {},
  isSmall = false,
}: {
  card?: Entry['card'];
  isSmall?: boolean;
}) {
  const sheet = dragAndDropStyles.style;
  return (
    <View style={sheet.look}>
      {image ? (
        <ImageOpti source={{ uri: image }} format="card" disableProgressive style={StyleSheet.absoluteFill} />
      ) : null}
      {image && text ? <View style={sheet.veil} /> : null}
      {text ? (
        <Text
          maxFontSizeMultiplier={1.3}
          style={[sheet.cardText, isSmall && sheet.smallText, !image && sheet.darkText]}
        >
          {text}
        </Text>
      ) : null}
    </View>
  );
}
