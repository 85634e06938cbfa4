/** The phone's physical orientation. "LANDSCAPE-LEFT" means that its top points to the left. */
export type DeviceOrientation = 'PORTRAIT' | 'PORTRAIT-UPSIDEDOWN' | 'LANDSCAPE-LEFT' | 'LANDSCAPE-RIGHT';

/** In g. If the accelerometer's x and y values are both lower, the phone is lying flat. */
const MIN_TILT = 0.5;
/** In g. If the accelerometer's x and y values differ by less, the phone is halfway between two orientations. */
const MIN_AXIS_DIFFERENCE = 0.25;

/** `x` and `y` are the "up" direction, relative to the screen's right and top. Undefined if ambiguous. */
export function toOrientation(x: number, y: number): DeviceOrientation | undefined {
  const [across, along] = [Math.abs(x), Math.abs(y)];
  if (Math.max(across, along) < MIN_TILT || Math.abs(across - along) < MIN_AXIS_DIFFERENCE) return undefined;
  if (across > along) return x > 0 ? 'LANDSCAPE-LEFT' : 'LANDSCAPE-RIGHT';
  return y > 0 ? 'PORTRAIT' : 'PORTRAIT-UPSIDEDOWN';
}
