import { createContext, use, useRef } from 'react';
import {
  type AccessibilityActionEvent,
  type GestureResponderEvent,
  View,
  type ViewInstance,
  type ViewProps,
} from 'react-native';
import { pressKeys } from '@/platform/keyboard/pressKeys';
import { touchOnly } from '@/platform/gestures/touchOnly';
import { controlBarStyles } from './ControlBar.styles';
import type { Turn } from './turn';

/** How what stands around is turned: fingers are measured in the window's own directions. */
export const TurnContext = createContext<Turn>(0);

type Props = {
  label: string;
  /** 0 to 1. */
  value: number;
  /** What a screen reader says of the value. */
  spokenValue: string;
  onChange: (value: number) => void;
  onRelease: (value: number) => void;
};

type Frame = { x: number; y: number; width: number; height: number };

/** How far along the bar a finger is. */
function shareOf({ nativeEvent: { pageX, pageY } }: GestureResponderEvent, { x, y, width, height }: Frame, turn: Turn) {
  const [across, down] = [(pageX - x) / (width || 1), (pageY - y) / (height || 1)];
  const share = { 0: across, 90: down, 180: 1 - across, [-90]: 1 - down }[turn]!;
  return Math.min(Math.max(share, 0), 1);
}

const STEP = 0.05;
const STEPS = { increment: STEP, decrement: -STEP } as const;

/** A line with a knob that the finger drags. */
export function SeekBar({ label, value, spokenValue, onChange, onRelease }: Props) {
  const turn = use(TurnContext);
  const line = useRef<ViewInstance>(null);
  const frame = useRef<Frame>(undefined);
  const sheet = controlBarStyles.style;

  const take = (event: GestureResponderEvent) =>
    line.current?.measureInWindow((x, y, width, height) => {
      frame.current = { x, y, width, height };
      onChange(shareOf(event, frame.current, turn));
    });
  const end = (event: GestureResponderEvent) => {
    if (frame.current) onRelease(shareOf(event, frame.current, turn));
    frame.current = undefined;
  };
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
      {...(pressKeys(steps) as ViewProps)}
      onStartShouldSetResponder={() => true}
      onMoveShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={take}
      onResponderMove={(event) => frame.current && onChange(shareOf(event, frame.current, turn))}
      onResponderRelease={end}
      onResponderTerminate={end}
      style={[sheet.seek, touchOnly]}
    >
      <View ref={line} collapsable={false} pointerEvents="none" style={sheet.line}>
        <View style={[sheet.passed, { width: `${value * 100}%` }]} />
        <View style={[sheet.knob, { left: `${value * 100}%` }]} />
      </View>
    </View>
  );
}
