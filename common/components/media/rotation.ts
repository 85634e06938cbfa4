import { useEffect, useState } from 'react';
import { useWindowDimensions, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { onDeviceOrientation } from '@/platform/system/deviceOrientation';
import type { DeviceOrientation } from '@/platform/system/toOrientation';

/** The clockwise rotation of a view in degrees, e.g. of a full-screen video. The app itself stays in portrait. */
export type Rotation = 0 | 90 | 180 | -90;

/** The rotation that makes content appear upright in each device orientation. */
export const ROTATIONS: Readonly<Record<DeviceOrientation, Rotation>> = {
  PORTRAIT: 0,
  'LANDSCAPE-LEFT': 90,
  'LANDSCAPE-RIGHT': -90,
  'PORTRAIT-UPSIDEDOWN': 180,
};

export const isSideways = (turn: Rotation) => turn === 90 || turn === -90;

/** The device orientation, or undefined until the first reading. Subscribes only while `isEnabled` is true. */
export function useDeviceOrientation(isEnabled = true): DeviceOrientation | undefined {
  const [held, setHeld] = useState<DeviceOrientation>();
  useEffect(() => (isEnabled ? onDeviceOrientation(setHeld) : undefined), [isEnabled]);
  return held;
}

/** Returns the style of a rotated box that fills the window, and the safe area insets for that rotation. */
export function useRotatedBox(turn: Rotation): {
  box: ViewStyle;
  insets: { top: number; right: number; bottom: number; left: number };
} {
  const { width, height } = useWindowDimensions();
  const edges = useSafeAreaInsets();
  const around = [edges.top, edges.right, edges.bottom, edges.left];
  const [top, right, bottom, left] = [0, 1, 2, 3].map((side) => around[(side + turn / 90 + 4) % 4]!) as [
    number,
    number,
    number,
    number,
  ];
  const [across, down] = isSideways(turn) ? [height, width] : [width, height];
  const box = {
    position: 'absolute',
    width: across,
    height: down,
    top: (height - down) / 2,
    left: (width - across) / 2,
    transform: [{ rotate: `${turn}deg` }],
  } as const;
  return { box, insets: { top, right, bottom, left } };
}
