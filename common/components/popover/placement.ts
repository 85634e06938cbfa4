/** The pressed element's top left corner and size, in window coordinates. */
export type ElementInfo = { px?: number; py?: number; height?: number; width?: number };
type Window = { width: number; height: number };
type Side = { horizontal?: boolean; direction?: number };

/** The minimum gap between the popover and the window's edges, in points. */
const MARGIN = 10;

/** Places the popover above the pressed element, or below an element near the top of the window. */
export function placeVertically(
  { py = 0, height = 0 }: ElementInfo,
  window: Window,
): { top: number } | { bottom: number } {
  const end = py + height;
  if (py > window.height / 3) return { bottom: window.height - py };
  // There is no room above or below a tall element, so let the popover cover the element.
  if (py < window.height / 3 && end >= (window.height * 2) / 3) return { bottom: window.height / 2 };
  return { top: end };
}

/** Moves the popover up or down until it is fully visible. `covered` contains the safe area insets. */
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

/** Returns how far the popover's centre is right of the window's centre: 0 unless `horizontal` is set. */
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

/** Clamps a horizontal offset so that a popover of this width stays inside the window. */
export function keepInside(distance: number, boxWidth: number, window: Window): number {
  const room = Math.max(0, (window.width - boxWidth) / 2 - MARGIN);
  return Math.max(-room, Math.min(room, distance));
}
