import { type ReactNode, useRef, useState } from 'react';
import { type GestureResponderEvent, type LayoutChangeEvent, type StyleProp, View, type ViewStyle } from 'react-native';
import Swipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import type { SharedValue } from 'react-native-reanimated';
import { cellWrapperStyles } from './CellWrapper.styles';
import { Touchable, type TouchableProps } from './Touchable';
import type { SetSwipeable, SwipeableRow } from './useOneOpenRow';

/**
 * Draws what lies behind a row. `progress` runs from 0, closed, to 1, open. What it draws must have its width at all
 * times; but only while `isRevealed` should there be something to find for keyboards and screen readers.
 */
export type RenderActions = (progress: SharedValue<number>, drag: SharedValue<number>, isRevealed: boolean) => ReactNode;

type Props = Pick<TouchableProps, 'accessibilityLabel' | 'accessibilityActions' | 'onAccessibilityAction'> & {
  children: ReactNode;
  onPress: () => void;
  /** Revealed by dragging the row to the right. */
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
  const { children, onPress, renderLeftActions, renderRightActions, noOvershoot = false, border = false, updateRef, setSwipeable, handleLayout } = props;
  const { containerStyle, style, contentStyle, accessibilityLabel, accessibilityActions, onAccessibilityAction } = props;
  const methods = useRef<SwipeableMethods>(null);
  const isOpen = useRef(false);
  const [isRevealed, setRevealed] = useState(false);
  /** Where the finger came down; the release that ends a drag is no tap. */
  const touch = useRef<Point | 'dragged'>(undefined);
  const row = useRef<SwipeableRow>({ close: () => methods.current?.close(), isOpen: () => isOpen.current });

  function press(event: GestureResponderEvent) {
    const [start, end] = [touch.current, pointOf(event)];
    touch.current = undefined;
    if (start === 'dragged') return;
    // Screen readers and keyboards press without touching.
    const distance = start && end ? Math.hypot(end.pageX - start.pageX, end.pageY - start.pageY) : 0;
    if (distance <= TOLERANCE) onPress();
  }
  function move(opens: boolean) {
    touch.current = 'dragged';
    isOpen.current = opens;
    setSwipeable?.(opens ? row.current : null, opens);
  }

  const whileRevealed = (render: RenderActions | undefined) =>
    render && ((progress: SharedValue<number>, drag: SharedValue<number>) => render(progress, drag, isRevealed));

  const sheet = cellWrapperStyles.style;
  const content = (
    <Touchable
      activeOpacity={0.95}
      onPressIn={(event) => {
        touch.current = pointOf(event);
      }}
      onPress={press}
      style={[sheet.content, style]}
      {...{ accessibilityLabel, accessibilityActions, onAccessibilityAction }}
    >
      <View style={[sheet.children, contentStyle]}>{children}</View>
    </Touchable>
  );
  return (
    <View onLayout={handleLayout} style={sheet.row}>
      {renderLeftActions || renderRightActions ? (
        <Swipeable
          ref={(handle) => {
            methods.current = handle;
            updateRef?.(handle && row.current);
          }}
          renderLeftActions={whileRevealed(renderLeftActions)}
          renderRightActions={whileRevealed(renderRightActions)}
          onSwipeableOpenStartDrag={() => setRevealed(true)}
          onSwipeableClose={() => setRevealed(false)}
          leftThreshold={0}
          rightThreshold={0}
          overshootLeft={noOvershoot || !renderLeftActions ? false : undefined}
          overshootRight={noOvershoot || !renderRightActions ? false : undefined}
          onSwipeableWillOpen={() => move(true)}
          onSwipeableWillClose={() => move(false)}
          containerStyle={[sheet.container, containerStyle]}
        >
          {content}
        </Swipeable>
      ) : (
        <View style={[sheet.container, containerStyle]}>{content}</View>
      )}
      {border && <View style={sheet.border} />}
    </View>
  );
}
