import type { ViewInstance } from 'react-native';
import { beginAtTop, isKeyUser } from './lastInput.web';

/** Where somebody starts in what has opened: at a menu's first row, or at the choice that holds. Elsewhere at the top. */
const STARTS = ['[role=menuitem]', '[role=radio][aria-checked=true]'];

function enter(dialog: HTMLElement) {
  if (!isKeyUser() || !dialog.isConnected || dialog.querySelector('input:focus, textarea:focus')) return;
  const start = STARTS.map((selector) => dialog.querySelector<HTMLElement>(selector)).find(Boolean);
  if (start) start.focus({ preventScroll: true });
  else beginAtTop(dialog);
}

/** The library keeps the Tab key in an open dialog, and lets it out where it came from, but begins at what lies behind the dialog's content. */
export function followDialogs() {
  const observer = new MutationObserver((changes) => {
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (!(node instanceof HTMLElement) || node.id === 'root') continue;
      // Each dialog has a place of its own beside the app, and comes into it when it opens.
      if (node.parentElement === document.body) observer.observe(node, { childList: true });
      const dialog = node.matches('[aria-modal=true]') ? node : node.querySelector<HTMLElement>('[aria-modal=true]');
      // What it shows may be drawn in a second step.
      if (dialog) requestAnimationFrame(() => requestAnimationFrame(() => enter(dialog)));
    }
  });
  observer.observe(document.body, { childList: true });
}

/** For a part of the screen that opens: the keyboard goes on in it, and back where it was when the part closes. */
export function enterPart(view: ViewInstance | null) {
  if (!isKeyUser()) return undefined;
  const part = view as unknown as HTMLElement | null;
  const opener = document.activeElement as HTMLElement | null;
  part?.querySelector<HTMLElement>('button, [tabindex="0"]')?.focus({ preventScroll: true });
  return () => {
    const isLost = document.activeElement === document.body || part?.contains(document.activeElement);
    if (isLost) opener?.focus({ preventScroll: true });
  };
}

/** For the field that a screen is about: whoever has opened the screen by a key starts in it. */
export function startIn(field: { focus(): void } | null) {
  if (isKeyUser()) field?.focus();
}

/** From a list that never ends to the app's tabs. */
export const goToTabs = () => document.querySelector<HTMLElement>('[role=tab][aria-selected=true]')?.focus();

/** Milliseconds between two checks for a modal. */
const POLL = 50;

/** A modal traps the focus until it has faded out, then returns it to its opener in a later effect: the callback comes one poll after that. */
export function afterModalCloses(callback: () => void) {
  let isGone = false;
  const timer = setInterval(() => {
    if (!isGone) {
      isGone = !document.querySelector('[aria-modal=true]');
      return;
    }
    clearInterval(timer);
    callback();
  }, POLL);
  return () => clearInterval(timer);
}
