let listeners: readonly (() => boolean)[] = [];

const isDialogOpen = () => document.querySelector('[aria-modal="true"], dialog[open]') !== null;

/** On the web, Escape acts as the back button. An open modal handles Escape itself. */
function handleEscape(event: KeyboardEvent) {
  if (event.key !== 'Escape' || event.isComposing || event.defaultPrevented || isDialogOpen()) return;
  if (listeners.toReversed().some((listener) => listener())) event.preventDefault();
}

/** Marks the extra browser history entry that `pushHistoryEntry` adds. */
const APP_HISTORY_STATE = { isInApp: true };
let isReturning = false;

/** Adds a browser history entry, so that the back button first removes that entry instead of leaving the app. */
function pushHistoryEntry() {
  if (!history.state?.isInApp) history.pushState(APP_HISTORY_STATE, '');
}

/** Simulates an Escape key press, e.g. for the browser's back button. Returns whether anything handled the press. */
export function pressEscape(): boolean {
  const [down, up] = ['keydown', 'keyup'].map(
    (name) => new KeyboardEvent(name, { key: 'Escape', bubbles: true, cancelable: true }),
  );
  const isDialogClosing = isDialogOpen();
  document.body.dispatchEvent(down!);
  // A modal closes only when Escape is released, so simulate that too.
  if (isDialogClosing) document.body.dispatchEvent(up!);
  return isDialogClosing || down!.defaultPrevented;
}

/** Makes the browser's back button act like Escape. If there is nothing to close, the browser leaves the app. */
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
  // Browsers let the back button skip history entries that a page adds without a click. So add the entry on a click.
  ['click', pushHistoryEntry],
  ['popstate', handlePopState],
] as const;

export function onBackButton(listener: () => boolean): () => void {
  if (listeners.length === 0)
    for (const [event, handler] of handlers) window.addEventListener(event, handler as EventListener, true);
  // A new function each time: several screens may subscribe the same one, and each removes only its own.
  const ownListener = () => listener();
  listeners = [...listeners, ownListener];
  return () => {
    listeners = listeners.filter((other) => other !== ownListener);
    if (listeners.length === 0)
      for (const [event, handler] of handlers) window.removeEventListener(event, handler as EventListener, true);
  };
}
