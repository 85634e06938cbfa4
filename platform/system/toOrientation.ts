/** The phone's physical orientation. "LANDSCAPE-LEFT" means that its top points to the left. */
export type DeviceOrientation = 'PORTRAIT' | 'PORTRAIT-UPSIDEDOWN' | 'LANDSCAPE-LEFT' | 'LANDSCAPE-RIGHT';

/** In g (the force of gravity). The phone is lying flat if its tilt is below this value in both directions. */
const MIN_TILT = 0.5;
/** In g (the force of gravity). The phone is held diagonally if `x` and `y` differ by less than this. */
const MIN_AXIS_DIFFERENCE = 0.25;

/** `y` is 1 when the phone is upright, `x` when its right side is up. Undefined if the phone is flat or diagonal. */
export function toOrientation(x: number, y: number): DeviceOrientation | undefined {
  const [across, along] = [Math.abs(x), Math.abs(y)];
  if (Math.max(across, along) < MIN_TILT || Math.abs(across - along) < MIN_AXIS_DIFFERENCE) return undefined;
  if (across > along) return x > 0 ? 'LANDSCAPE-LEFT' : 'LANDSCAPE-RIGHT';
  return y > 0 ? 'PORTRAIT' : 'PORTRAIT-UPSIDEDOWN';
}
