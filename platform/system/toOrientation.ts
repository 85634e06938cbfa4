/** The phone's physical orientation. "LANDSCAPE-LEFT" means that its top points to the left. */
export type DeviceOrientation = 'PORTRAIT' | 'PORTRAIT-UPSIDEDOWN' | 'LANDSCAPE-LEFT' | 'LANDSCAPE-RIGHT';

/**
 * Accelerometer thresholds, in g. If the x and y readings are both below `MIN_TILT`, the phone is lying flat. If they
 * differ by less than `MIN_AXIS_DIFFERENCE`, it is halfway between two orientations.
 */
const MIN_TILT = 0.5;
const MIN_AXIS_DIFFERENCE = 0.25;

/** Derives the orientation from the "up" vector (`x` to the screen's right, `y` to its top). Undefined if ambiguous. */
export function toOrientation(x: number, y: number): DeviceOrientation | undefined {
  const [across, along] = [Math.abs(x), Math.abs(y)];
  if (Math.max(across, along) < MIN_TILT || Math.abs(across - along) < MIN_AXIS_DIFFERENCE) return undefined;
  if (across > along) return x > 0 ? 'LANDSCAPE-LEFT' : 'LANDSCAPE-RIGHT';
  return y > 0 ? 'PORTRAIT' : 'PORTRAIT-UPSIDEDOWN';
}
