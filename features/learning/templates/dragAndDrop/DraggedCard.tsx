import { type ComponentProps, useEffect, useRef } from 'react';
import { type AccessibilityActionEvent, StyleSheet, Text, View, type ViewInstance, type ViewProps } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { startIn } from '@/platform/keyboard/dialogFocus';
import { pressKeys } from '@/platform/keyboard/pressKeys';
import type { Entry, StackCard } from './cards';
import { dragAndDropStyles } from './dragAndDrop.styles';

/** Milliseconds until the menu that has laid the card before this one has gone: as long as it is there, it holds the focus. */
const MENU_CLOSING = 350;

const NO_SCROLLING = 'none' as ComponentProps<typeof GestureDetector>['touchAction'];
/** In the browser the gesture has to know it too: the detector says so before it is set up, and then it forgets. */
const still = <Config,>(config: Config): Config => ({ ...config, touchAction: NO_SCROLLING });

type Props = {
  card: StackCard;
  isEven: boolean;
  /** It lies over the others, which wait for their turn. */
  isTop: boolean;
  /** For those who cannot drag: where the card may go. */
  actions: readonly { name: string; label: string }[];
  onAction: (name: string) => void;
  /** Tells whether the card was taken where the finger let it go; else it springs back. */
  onRelease: (x: number, y: number) => Promise<boolean>;
};

/** A card of the stack that follows the finger. */
export function DraggedCard({ card, isEven, isTop, actions, onAction, onRelease }: Props) {
  const view = useRef<ViewInstance>(null);
  useEffect(() => {
    if (!isTop) return undefined;
    const timer = setTimeout(() => startIn(view.current), MENU_CLOSING);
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
    still({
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
        {...(pressKeys(choices, true) as ViewProps)}
        style={[sheet.card, moved]}
      >
        <View style={[sheet.turned, isEven && sheet.turnedEven]}>
          <CardLook card={card.entry.card} />
        </View>
      </Animated.View>
    </GestureDetector>
  );
}

/** A picture, a text, or both. */
export function CardLook({ card: { text, image } = {}, isSmall = false }: { card?: Entry['card']; isSmall?: boolean }) {
  const sheet = dragAndDropStyles.style;
  return (
    <View style={sheet.look}>
      {image ? (
        <ImageOpti source={{ uri: image }} format="card" disableProgressive style={StyleSheet.absoluteFill} />
      ) : null}
      {image && text ? <View style={sheet.veil} /> : null}
      {text ? <Text style={[sheet.cardText, isSmall && sheet.smallText, !image && sheet.darkText]}>{text}</Text> : null}
    </View>
  );
}
