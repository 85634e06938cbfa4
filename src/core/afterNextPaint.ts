/** Delays non-urgent work until after the next paint, so that a press gets its visual feedback first. */
export const afterNextPaint = (act: () => void) => void requestAnimationFrame(() => setTimeout(act));
