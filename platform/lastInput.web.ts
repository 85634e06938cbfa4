let isByKey = false;
for (const type of ['keydown', 'pointerdown']) window.addEventListener(type, () => (isByKey = type === 'keydown'), true);

/**
 * Whether the last thing the user touched was the keyboard. For the others the focus stays where it is: moved between a
 * touch and its end, it would take a long press away from what lies under the finger.
 */
export const isKeyUser = () => isByKey;

/** The keyboard goes on at the top of a screen or a dialog. A touch on its ground must not bring the focus there. */
export function beginAtTop(part: HTMLElement) {
  part.tabIndex = -1;
  part.style.outline = 'none';
  part.focus({ preventScroll: true });
  part.addEventListener('blur', () => part.removeAttribute('tabindex'), { once: true });
}
