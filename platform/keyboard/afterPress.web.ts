let isPressed = false;
for (const type of ['pointerdown', 'pointerup', 'pointercancel'])
  window.addEventListener(type, () => (isPressed = type === 'pointerdown'), true);

/**
 * Runs `action` as soon as no mouse button or finger is down. A mouse button blurs a text input at once: if the layout
 * changed then, the pressed element would move away from the pointer, and the press would be lost.
 */
export function afterPress(action: () => void) {
  if (!isPressed) return action();
  const released = new AbortController();
  const finish = () => {
    released.abort();
    // The click follows the release.
    setTimeout(action);
  };
  for (const type of ['pointerup', 'pointercancel']) window.addEventListener(type, finish, { signal: released.signal });
}
