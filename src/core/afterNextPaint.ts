/**
 * Defers non-urgent work until after the next paint, so that it delays neither that frame nor the feedback to a press.
 */
export const afterNextPaint = (act: () => void) => void requestAnimationFrame(() => setTimeout(act));
