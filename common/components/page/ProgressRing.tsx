import { useEffect, useState } from 'react';
import { Animated, type ColorValue, View } from 'react-native';
import { drawing } from '@/platform/views/drawing';
import { useAnimatedValue } from '../hooks/useAnimatedValue';

const { Svg, Circle } = drawing;

type Props = {
  /** The progress, in percent. */
  value: number;
  size: number;
  stroke: number;
  color: ColorValue;
  /** Colour of the unfilled part of the ring. */
  trackColor: ColorValue;
  /** The value to animate from on mount. Without it there is no initial animation. */
  from?: number;
  /** The animation's duration, in milliseconds. */
  duration?: number;
};

/** A circular progress indicator that fills clockwise from the top and animates between values. */
export function ProgressRing({ value, size, stroke, color, trackColor, from = value, duration = 300 }: Props) {
  const glide = useAnimatedValue(from);
  const [shown, setShown] = useState(from);
  useEffect(() => {
    const listener = glide.addListener((step) => setShown(Math.round(step.value)));
    return () => glide.removeListener(listener);
  }, [glide]);
  useEffect(() => {
    const animation = Animated.timing(glide, { toValue: value, duration, useNativeDriver: false });
    animation.start();
    return () => animation.stop();
  }, [glide, value, duration]);
  const radius = (size - stroke) / 2;
  const around = 2 * Math.PI * radius;
  const circle = { cx: size / 2, cy: size / 2, r: radius, fill: 'none', strokeWidth: stroke };
  return (
    <View accessibilityRole="progressbar" aria-valuenow={value} style={{ width: size, height: size }}>
      <Svg viewBox={`0 0 ${size} ${size}`} width={size} height={size}>
        <Circle {...circle} stroke={String(trackColor)} />
        {shown > 0 && (
          <Circle
            {...circle}
            stroke={String(color)}
            strokeLinecap="round"
            strokeDasharray={`${(around * shown) / 100} ${around}`}
            transform={`rotate(-90 ${size / 2} ${size / 2})`}
          />
        )}
      </Svg>
    </View>
  );
}
