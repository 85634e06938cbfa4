import { createContext, use, useRef } from 'react';
import {
  type AccessibilityActionEvent,
  type GestureResponderEvent,
  View,
  type ViewInstance,
  type ViewProps,
} from 'react-native';
import { keyboardActionProps } from '@/platform/keyboard/keyboardActionProps';
import { noTouchScrollStyle } from '@/platform/gestures/noTouchScrollStyle';
import { controlBarStyles } from './ControlBar.styles';
import type { Rotation } from './rotation';

/** How far the video is rotated. The seek bar needs this, because touch coordinates are not rotated. */
export const RotationContext = createContext<Rotation>(0);

type Props = {
  label: string;
  /** The position, from 0 to 1. */
  value: number;
  /** The value as screen readers announce it. */
  spokenValue: string;
  onChange: (value: number) => void;
  onRelease: (value: number) => void;
};

type Frame = { x: number; y: number; width: number; height: number };

/** The position of a touch along the bar, from 0 to 1. */
function fractionOf(
  { nativeEvent: { pageX, pageY } }: GestureResponderEvent,
  { x, y, width, height }: Frame,
  turn: Rotation,
) {
  const [across, down] = [(pageX - x) / (width || 1), (pageY - y) / (height || 1)];
  const fraction = { 0: across, 90: down, 180: 1 - across, [-90]: 1 - down }[turn]!;
  return Math.min(Math.max(fraction, 0), 1);
}

const STEP = 0.05;
const STEPS = { increment: STEP, decrement: -STEP } as const;

export function SeekBar({ label, value, spokenValue, onChange, onRelease }: Props) {
  const turn = use(RotationContext);
  const line = useRef<ViewInstance>(null);
  const frame = useRef<Frame>(undefined);
  const sheet = controlBarStyles.style;

  /** Reports the touched position. The first call of a press measures the bar, which can take longer than the press. */
  function report(event: GestureResponderEvent, onValue: (value: number) => void) {
    if (frame.current) onValue(fractionOf(event, frame.current, turn));
    else
      line.current?.measureInWindow((x, y, width, height) => {
        frame.current = { x, y, width, height };
        onValue(fractionOf(event, frame.current, turn));
      });
  }
  const take = (event: GestureResponderEvent) => {
    frame.current = undefined;
    report(event, onChange);
  };
  const end = (event: GestureResponderEvent) => report(event, onRelease);
  const step = ({ nativeEvent: { actionName } }: AccessibilityActionEvent) =>
    onRelease(Math.min(Math.max(value + (STEPS[actionName as keyof typeof STEPS] ?? 0), 0), 1));
  const steps = { accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }], onAccessibilityAction: step };
  return (
    <View
      role="slider"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(value * 100)}
      aria-valuetext={spokenValue}
      tabIndex={0}
      {...steps}
      {...(keyboardActionProps(steps) as ViewProps)}
      onStartShouldSetResponder={() => true}
      onMoveShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={take}
      onResponderMove={(event) => frame.current && onChange(fractionOf(event, frame.current, turn))}
      onResponderRelease={end}
      onResponderTerminate={end}
      style={[sheet.seek, noTouchScrollStyle]}
    >
      <View ref={line} collapsable={false} pointerEvents="none" style={sheet.line}>
        <View style={[sheet.passed, { width: `${value * 100}%` }]} />
        <View style={[sheet.knob, { left: `${value * 100}%` }]} />
      </View>
    </View>
  );
}
