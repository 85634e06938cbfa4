let isByKey = false;
for (const type of ['keydown', 'pointerdown'])
  window.addEventListener(type, () => (isByKey = type === 'keydown'), true);

/**
 * Whether the last thing the user touched was the keyboard. For the others the focus stays where it is: moved between a
 * touch and its end, it would take a long press away from what lies under the finger.
 */
export const isKeyUser = () => isByKey;

/** Lets the focus come to what is no button, this once: a touch on its ground must not bring it there. */
export function admitFocus(part: HTMLElement) {
  part.tabIndex = -1;
  part.addEventListener('blur', () => part.removeAttribute('tabindex'), { once: true });
}

/** The keyboard goes on at the top of a screen or a dialog. */
export function beginAtTop(part: HTMLElement) {
  admitFocus(part);
  part.style.outline = 'none';
  part.focus({ preventScroll: true });
}
