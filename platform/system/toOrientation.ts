/** The phone's physical orientation. "LANDSCAPE-LEFT" means that its top points to the left. */
export type DeviceOrientation = 'PORTRAIT' | 'PORTRAIT-UPSIDEDOWN' | 'LANDSCAPE-LEFT' | 'LANDSCAPE-RIGHT';

/** In g, ignoring the sign. If `x` and `y` are both below this, the phone is lying flat. */
const MIN_TILT = 0.5;
/** In g, ignoring the sign. If `x` and `y` differ by less than this, the phone is held diagonally. */
const MIN_AXIS_DIFFERENCE = 0.25;

/** Gravity in g: `y` is 1 if the top edge points up, `x` if the right edge does. Undefined if flat or diagonal. */
export function toOrientation(x: number, y: number): DeviceOrientation | undefined {
  const [across, along] = [Math.abs(x), Math.abs(y)];
  if (Math.max(across, along) < MIN_TILT || Math.abs(across - along) < MIN_AXIS_DIFFERENCE) return undefined;
  if (across > along) return x > 0 ? 'LANDSCAPE-LEFT' : 'LANDSCAPE-RIGHT';
  return y > 0 ? 'PORTRAIT' : 'PORTRAIT-UPSIDEDOWN';
}
