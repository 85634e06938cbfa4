let listeners: readonly (() => boolean)[] = [];

const isDialogOpen = () => document.querySelector('[aria-modal="true"]') !== null;

/** In the browser Escape is the back button. An open dialog hears it by itself. */
function press(event: KeyboardEvent) {
  if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented || isDialogOpen()) return;
  if (listeners.toReversed().some((listener) => listener())) event.preventDefault();
}

export function onBackButton(listener: () => boolean): () => void {
  if (listeners.length === 0) window.addEventListener('keydown', press, true);
  listeners = [...listeners, listener];
  return () => {
    listeners = listeners.filter((other) => other !== listener);
    if (listeners.length === 0) window.removeEventListener('keydown', press, true);
  };
}
