import { type ReactNode, use, useEffect, useRef } from 'react';
import {
  Animated,
  type GestureResponderEvent,
  type LayoutChangeEvent,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import { horizontalSwipeStyle } from '@/platform/gestures/horizontalSwipeStyle';
import { cellWrapperStyles } from './CellWrapper.styles';
import { SwipeContext } from './SwipeArea';
import { Touchable, type TouchableProps } from '../buttons/Touchable';
import type { SetSwipeable, SwipeableRow } from './useOneOpenRow';
import { useRowSwipe } from './useRowSwipe';

/** Renders the buttons behind a row. `offset` is how far the row is swiped, negative to the left. */
export type RenderActions = (offset: Animated.Value) => ReactNode;

type Props = Pick<TouchableProps, 'accessibilityLabel' | 'accessibilityActions' | 'onAccessibilityAction'> & {
  children: ReactNode;
  /** Without it, the row can only be swiped. */
  onPress?: () => void;
  /** Revealed by dragging the row to the right. The list needs a `SwipeArea` around it. */
  renderLeftActions?: RenderActions;
  /** Revealed by dragging the row to the left. */
  renderRightActions?: RenderActions;
  /** Limits the swipe to the width of the buttons behind the row. */
  noOvershoot?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** Shows a separator under the row. */
  border?: boolean;
  updateRef?: (row: SwipeableRow | null) => void;
  /** Pass the `setSwipeable` of `useOneOpenRow`: opening a row then closes the row that was open before. */
  setSwipeable?: SetSwipeable;
  handleLayout?: (event: LayoutChangeEvent) => void;
};

type Point = { pageX: number; pageY: number };

/** Maximum movement, in points, for a touch to count as a tap. */
const TAP_TOLERANCE = 5;

function pointOf({ nativeEvent }: GestureResponderEvent): Point | undefined {
  const point = nativeEvent.changedTouches?.[0] ?? nativeEvent;
  return typeof point.pageX === 'number' ? point : undefined;
}

/** A pressable list row that can be swiped sideways to reveal actions. */
export function CellWrapper(props: Props) {
  const {
    children,
    onPress,
    renderLeftActions,
    renderRightActions,
    noOvershoot = false,
    border = false,
    updateRef,
    setSwipeable,
    handleLayout,
  } = props;
  const { containerStyle, style, contentStyle, accessibilityLabel, accessibilityActions, onAccessibilityAction } =
    props;
  const takeHold = use(SwipeContext);
  /** Where the current touch started, or "dragged" once the touch has become a swipe, which must not count as a tap. */
  const touch = useRef<Point | 'dragged'>(undefined);
  const row = useRef<SwipeableRow>(null);
  const swipe = useRowSwipe({
    sides: { left: renderLeftActions !== undefined, right: renderRightActions !== undefined },
    noOvershoot,
    onMove(opens) {
      touch.current = 'dragged';
      setSwipeable?.(opens ? row.current : null, opens);
    },
  });
  useEffect(() => {
    row.current = { close: swipe.close, isOpen: swipe.isOpen };
    updateRef?.(row.current);
  });

  function press(event: GestureResponderEvent) {
    const [start, end] = [touch.current, pointOf(event)];
    touch.current = undefined;
    if (start === 'dragged') return;
    if (swipe.isOpen()) {
      swipe.close();
      return;
    }
    // A press by a screen reader or keyboard has no coordinates, and always counts as a tap.
    const distance = start && end ? Math.hypot(end.pageX - start.pageX, end.pageY - start.pageY) : 0;
    if (distance <= TAP_TOLERANCE) onPress?.();
  }

  const sheet = cellWrapperStyles.style;
  const hold = renderLeftActions || renderRightActions ? () => takeHold?.(swipe.draggable) : undefined;
  return (
    <View
      onLayout={handleLayout}
      onTouchStart={hold}
      onPointerDown={hold}
      style={[sheet.row, horizontalSwipeStyle, containerStyle]}
    >
      {swipe.isRevealed && (
        <>
          <View onLayout={({ nativeEvent }) => swipe.measure('left', nativeEvent.layout.width)} style={sheet.left}>
            {renderLeftActions?.(swipe.offset)}
          </View>
          <View onLayout={({ nativeEvent }) => swipe.measure('right', nativeEvent.layout.width)} style={sheet.right}>
            {renderRightActions?.(swipe.offset)}
          </View>
        </>
      )}
      <Animated.View style={swipe.isRevealed && { transform: [{ translateX: swipe.offset }] }}>
        <Touchable
          // Do not dim the row on a press while it is swiped open: the buttons behind it would show through.
          activeOpacity={swipe.isRevealed || !onPress ? 1 : 0.6}
          accessibilityRole={onPress ? 'button' : 'none'}
          onPressIn={(event) => {
            touch.current = pointOf(event);
          }}
          onPress={press}
          style={[sheet.content, style]}
          {...{ accessibilityLabel, accessibilityActions, onAccessibilityAction }}
        >
          <View style={[sheet.children, contentStyle]}>{children}</View>
        </Touchable>
      </Animated.View>
      {border && <View style={sheet.border} />}
    </View>
  );
}
