let listeners: readonly (() => boolean)[] = [];

const isDialogOpen = () => document.querySelector('[aria-modal="true"], dialog[open]') !== null;

/** On the web, Escape acts as the back button. An open modal handles Escape itself. */
function handleEscape(event: KeyboardEvent) {
  if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented || isDialogOpen()) return;
  if (listeners.toReversed().some((listener) => listener())) event.preventDefault();
}

/**
 * The state of an extra browser history entry that the app pushes to detect the browser's back button: pressing it pops
 * this entry instead of leaving the app.
 */
const APP_HISTORY_STATE = { isInApp: true };
let isReturning = false;

/**
 * Pushes an extra history entry, so that the browser's back button pops it instead of leaving the app. Runs on click,
 * because browsers skip entries that were pushed without a user gesture.
 */
function pushHistoryEntry() {
  if (!history.state?.isInApp) history.pushState(APP_HISTORY_STATE, '');
}

/**
 * Simulates an Escape key press, e.g. for the browser's back button or a key press inside an iframe. Returns whether it
 * was handled.
 */
export function pressEscape(): boolean {
  const [down, up] = ['keydown', 'keyup'].map(
    (name) => new KeyboardEvent(name, { key: 'Escape', bubbles: true, cancelable: true }),
  );
  const isDialogClosing = isDialogOpen();
  document.body.dispatchEvent(down!);
  // react-native-web closes a modal on Escape's `keyup`, not on its `keydown`.
  if (isDialogClosing) document.body.dispatchEvent(up!);
  return isDialogClosing || down!.defaultPrevented;
}

/** Makes the browser's back button act like Escape. It leaves the app only if nothing handles the press. */
function handlePopState() {
  const isLink = location.hash !== '';
  if (isReturning || isLink) {
    isReturning = false;
    return;
  }
  isReturning = pressEscape();
  if (isReturning) history.forward();
  else history.back();
}

const handlers = [
  ['keydown', handleEscape],
  ['click', pushHistoryEntry],
  ['popstate', handlePopState],
] as const;

export function onBackButton(listener: () => boolean): () => void {
  if (listeners.length === 0)
    for (const [event, handler] of handlers) window.addEventListener(event, handler as EventListener, true);
  listeners = [...listeners, listener];
  return () => {
    listeners = listeners.filter((other) => other !== listener);
    if (listeners.length === 0)
      for (const [event, handler] of handlers) window.removeEventListener(event, handler as EventListener, true);
  };
}
