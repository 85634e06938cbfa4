let listeners: readonly (() => boolean)[] = [];

const isDialogOpen = () => document.querySelector('[aria-modal="true"], dialog[open]') !== null;

/** In the browser Escape is the back button. An open dialog hears it by itself. */
function press(event: KeyboardEvent) {
  if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented || isDialogOpen()) return;
  if (listeners.toReversed().some((listener) => listener())) event.preventDefault();
}

/** Marks a place in the browser's history as the app's own: leaving it is a press of the back button. */
const OWN_PLACE = { isInApp: true };
let isReturning = false;

/** Browsers pass over a place that does not follow a touch or a key. */
function takePlace() {
  if (!history.state?.isInApp) history.pushState(OWN_PLACE, '');
}

/** For a press that the app has not heard itself. Tells whether somebody has dealt with it. */
export function pressEscape(): boolean {
  const [down, up] = ['keydown', 'keyup'].map(
    (name) => new KeyboardEvent(name, { key: 'Escape', bubbles: true, cancelable: true }),
  );
  const isDialogClosing = isDialogOpen();
  document.body.dispatchEvent(down!);
  // A dialog closes when the key is released.
  if (isDialogClosing) document.body.dispatchEvent(up!);
  return isDialogClosing || down!.defaultPrevented;
}

/** The browser's own back button does what Escape does, and leaves the app only from its first screen. */
function leavePlace() {
  const isLink = location.hash !== '';
  if (isReturning || isLink) {
    isReturning = false;
    return;
  }
  isReturning = pressEscape();
  if (isReturning) history.forward();
  else history.back();
}

const parts = [
  ['keydown', press],
  ['click', takePlace],
  ['popstate', leavePlace],
] as const;

export function onBackButton(listener: () => boolean): () => void {
  if (listeners.length === 0)
    for (const [event, hear] of parts) window.addEventListener(event, hear as EventListener, true);
  listeners = [...listeners, listener];
  return () => {
    listeners = listeners.filter((other) => other !== listener);
    if (listeners.length === 0)
      for (const [event, hear] of parts) window.removeEventListener(event, hear as EventListener, true);
  };
}
