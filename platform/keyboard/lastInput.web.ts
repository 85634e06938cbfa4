let isLastInputKeyboard = false;
for (const type of ['keydown', 'pointerdown'])
  window.addEventListener(type, () => (isLastInputKeyboard = type === 'keydown'), true);

/**
 * Whether the user's last input came from the keyboard. Focus is moved only for keyboard users: moving it during a
 * touch would cancel a long press.
 */
export const isKeyboardUser = () => isLastInputKeyboard;

/** Makes a non-interactive element focusable until its next blur, so that later taps on it do not focus it. */
export function makeFocusableOnce(element: HTMLElement) {
  element.tabIndex = -1;
  element.addEventListener('blur', () => element.removeAttribute('tabindex'), { once: true });
}

/** Focuses a screen or modal itself, so that the next Tab press starts at its top. */
export function focusContainer(element: HTMLElement) {
  makeFocusableOnce(element);
  element.style.outline = 'none';
  element.focus({ preventScroll: true });
}
