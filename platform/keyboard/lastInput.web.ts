let isLastInputKeyboard = false;
for (const type of ['keydown', 'pointerdown'])
  window.addEventListener(type, () => (isLastInputKeyboard = type === 'keydown'), true);

/** True if the last input was a key press. Move the focus only then: during a touch, this would cancel a long press. */
export const isKeyboardUser = () => isLastInputKeyboard;

/** Makes an element that is not a control, such as a list row, focusable until it loses the focus. */
export function makeFocusableOnce(element: HTMLElement) {
  element.tabIndex = -1;
  element.addEventListener('blur', () => element.removeAttribute('tabindex'), { once: true });
}

/** Moves the focus to the top of a screen or modal: the next Tab press goes to its first control. */
export function focusContainer(element: HTMLElement) {
  makeFocusableOnce(element);
  element.style.outline = 'none';
  element.focus({ preventScroll: true });
}
