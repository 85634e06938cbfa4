import type { LinearGradientProps } from 'expo-linear-gradient';
import { View, type ViewStyle } from 'react-native';

type Point = { x: number; y: number };
type Props = Omit<LinearGradientProps, 'start' | 'end'> & { start?: Point; end?: Point };

/** A CSS gradient: vertical, or horizontal if `start.y` equals `end.y`. Expo's own gradient flickers on the web. */
export function LinearGradient({
  colors,
  locations,
  start = { x: 0.5, y: 0 },
  end = { x: 0.5, y: 1 },
  style,
  dither: _dither,
  ...rest
}: Props) {
  const isAcross = start.y === end.y;
  const [from, to] = isAcross ? [start.x, end.x] : [start.y, end.y];
  const stops = colors.map((color, index) => {
    const location = locations?.[index] ?? index / (colors.length - 1);
    return `${String(color)} ${(from + location * (to - from)) * 100}%`;
  });
  const fill = { backgroundImage: `linear-gradient(${isAcross ? 'to right' : 'to bottom'}, ${stops.join(', ')})` };
  return <View {...rest} style={[style, fill as ViewStyle]} />;
}
