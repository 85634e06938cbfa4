import { type ReactNode, use, useEffect, useRef } from 'react';
import {
  Animated,
  type GestureResponderEvent,
  type LayoutChangeEvent,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import { dragAside } from '@/platform/gestures/dragAside';
import { cellWrapperStyles } from './CellWrapper.styles';
import { SwipeContext } from './SwipeArea';
import { Touchable, type TouchableProps } from '../buttons/Touchable';
import type { SetSwipeable, SwipeableRow } from './useOneOpenRow';
import { useRowSwipe } from './useRowSwipe';

/** Draws what lies behind a row. `offset` is how far the row is dragged aside: more than 0 to the right, less to the left. */
export type RenderActions = (offset: Animated.Value) => ReactNode;

type Props = Pick<TouchableProps, 'accessibilityLabel' | 'accessibilityActions' | 'onAccessibilityAction'> & {
  children: ReactNode;
  onPress: () => void;
  /** Revealed by dragging the row to the right. The list needs a `SwipeArea` around it. */
  renderLeftActions?: RenderActions;
  /** Revealed by dragging the row to the left. */
  renderRightActions?: RenderActions;
  /** The row goes no further than its actions are wide. */
  noOvershoot?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  /** Draws a line under the row. */
  border?: boolean;
  updateRef?: (row: SwipeableRow | null) => void;
  /** From `useOneOpenRow` of the list. */
  setSwipeable?: SetSwipeable;
  handleLayout?: (event: LayoutChangeEvent) => void;
};

type Point = { pageX: number; pageY: number };

/** How many points a finger may move and still have tapped. */
const TOLERANCE = 5;

function pointOf({ nativeEvent }: GestureResponderEvent): Point | undefined {
  const point = nativeEvent.changedTouches?.[0] ?? nativeEvent;
  return typeof point.pageX === 'number' ? point : undefined;
}

/** A row of a list that can be tapped, and dragged aside to reveal what can be done with it. */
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
  /** Where the finger came down; the release that ends a drag is no tap. */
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
    // Screen readers and keyboards press without touching.
    const distance = start && end ? Math.hypot(end.pageX - start.pageX, end.pageY - start.pageY) : 0;
    if (distance <= TOLERANCE) onPress();
  }

  const sheet = cellWrapperStyles.style;
  const hold = renderLeftActions || renderRightActions ? () => takeHold?.(swipe.draggable) : undefined;
  return (
    <View
      onLayout={handleLayout}
      onTouchStart={hold}
      onPointerDown={hold}
      style={[sheet.row, dragAside, containerStyle]}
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
          // What lies behind would shine through.
          activeOpacity={swipe.isRevealed ? 1 : 0.6}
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
