import { useEffect, useState } from 'react';
import { useWindowDimensions, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { onDeviceOrientation } from '@/platform/system/deviceOrientation';
import type { Held } from '@/platform/system/held';

/** By how many degrees something is turned, clockwise. The window itself stays upright. */
export type Turn = 0 | 90 | 180 | -90;

/** What stands upright for somebody who holds the phone so. */
export const TURNS: Readonly<Record<Held, Turn>> = {
  PORTRAIT: 0,
  'LANDSCAPE-LEFT': 90,
  'LANDSCAPE-RIGHT': -90,
  'PORTRAIT-UPSIDEDOWN': 180,
};

export const isSideways = (turn: Turn) => turn === 90 || turn === -90;

/** How the phone is held, as far as it has told; it tells only while it is asked. */
export function useHeld(isAsked = true): Held | undefined {
  const [held, setHeld] = useState<Held>();
  useEffect(() => (isAsked ? onDeviceOrientation(setHeld) : undefined), [isAsked]);
  return held;
}

/** A box that fills the window when it is turned about its middle, and how far its content keeps from the phone's edges. */
export function useTurnedBox(turn: Turn): {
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
