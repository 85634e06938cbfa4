/** The pressed element as it was measured on screen: its upper left corner and its size. */
export type ElementInfo = { px?: number; py?: number; height?: number; width?: number };
type Window = { width: number; height: number };
type Side = { horizontal?: boolean; direction?: number };

/** Points between the box and the edges of the window. */
const MARGIN = 10;

/**
 * The height of the box's edge that is next to the element: its bottom edge for a box above the element, else its top
 * edge. An element that fills most of the window has the box in the middle.
 */
export function placeVertically(
  { py = 0, height = 0 }: ElementInfo,
  window: Window,
): { top: number } | { bottom: number } {
  const end = py + height;
  if (py > window.height / 3) return { bottom: window.height - py };
  if (py < window.height / 3 && end >= (window.height * 2) / 3) return { bottom: window.height / 2 };
  return { top: end };
}

/** The same place, or as far from it as a box of this height needs to be seen whole; `top` and `bottom` are what the phone covers. */
export function keepInView(
  place: { top: number } | { bottom: number },
  boxHeight: number,
  window: Window,
  covered: { top: number; bottom: number },
) {
  const most = window.height - boxHeight - MARGIN;
  if ('bottom' in place) return { bottom: Math.max(covered.bottom, Math.min(place.bottom, most - covered.top)) };
  return { top: Math.max(covered.top, Math.min(place.top, most - covered.bottom)) };
}

/**
 * How far the middle of the box stands from the middle of the window. `horizontal` puts it by the element: at the right
 * edge for a `direction` above 0, else at the left. Narrow elements share one place.
 */
export function placeHorizontally(
  { width = 0 }: ElementInfo,
  window: Window,
  { horizontal = false, direction = 0 }: Side,
): number {
  if (!horizontal) return 0;
  const [sign, gap] = direction > 0 ? [1, 30] : [-1, 70];
  const offset = -window.width / 2 + width / 2 + gap;
  const isNarrow = 2 * offset <= -window.width / 2 - gap;
  return -sign * (isNarrow ? -window.width / 3 + 5 : offset);
}

/** The same distance, less where a box of this width would leave the window. */
export function keepInside(distance: number, boxWidth: number, window: Window): number {
  const room = Math.max(0, (window.width - boxWidth) / 2 - MARGIN);
  return Math.max(-room, Math.min(room, distance));
}
