/** Does what need not be there at once when the screen shows what is drawn already: neither that nor the answer to a press waits for it. */
export const afterNextPaint = (act: () => void) => void requestAnimationFrame(() => setTimeout(act));
