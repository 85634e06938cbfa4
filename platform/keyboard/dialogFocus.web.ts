import type { ViewInstance } from 'react-native';
import { focusContainer, isKeyboardUser } from './lastInput.web';

/** The elements to focus first in a modal: the first menu item or the checked radio button. */
const INITIAL_FOCUS_SELECTORS = ['[role=menuitem]', '[role=radio][aria-checked=true]'];

function focusModal(dialog: HTMLElement) {
  if (!isKeyboardUser() || !dialog.isConnected || dialog.querySelector('input:focus, textarea:focus')) return;
  const start = INITIAL_FOCUS_SELECTORS.map((selector) => dialog.querySelector<HTMLElement>(selector)).find(Boolean);
  if (start) start.focus({ preventScroll: true });
  else focusContainer(dialog);
}

/** Focuses the content of every modal that opens: react-native-web would focus the modal's backdrop. */
export function setUpModalFocus() {
  const observer = new MutationObserver((changes) => {
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (!(node instanceof HTMLElement) || node.id === 'root') continue;
      // `node` may be a container in which a modal appears only a moment later. So observe the container too.
      if (node.parentElement === document.body) observer.observe(node, { childList: true });
      const dialog = node.matches('[aria-modal=true]') ? node : node.querySelector<HTMLElement>('[aria-modal=true]');
      // Wait two frames: the modal's content may need a second render.
      if (dialog) requestAnimationFrame(() => requestAnimationFrame(() => focusModal(dialog)));
    }
  });
  observer.observe(document.body, { childList: true });
}

/** Moves keyboard focus into a panel that opens. The returned function restores it when the panel closes. */
export function focusPanel(view: ViewInstance | null) {
  if (!isKeyboardUser()) return undefined;
  const panel = view as unknown as HTMLElement | null;
  const opener = document.activeElement as HTMLElement | null;
  panel?.querySelector<HTMLElement>('button, [tabindex="0"]')?.focus({ preventScroll: true });
  return () => {
    const isLost = document.activeElement === document.body || panel?.contains(document.activeElement);
    if (isLost) opener?.focus({ preventScroll: true });
  };
}

/** Focuses a screen's main input if the user is navigating by keyboard. */
export function focusForKeyboardUser(field: { focus(): void } | null) {
  if (isKeyboardUser()) field?.focus();
}

/** Moves keyboard focus from an infinite list to the tab bar, which the Tab key would never reach. */
export const focusTabBar = () => document.querySelector<HTMLElement>('[role=tab][aria-selected=true]')?.focus();

/** How often to check whether the modal has closed. */
const POLL_INTERVAL_MS = 50;

/** Runs the callback shortly after the closing modal is gone. Until then, the modal traps the focus. */
export function afterModalCloses(callback: () => void) {
  let isGone = false;
  const timer = setInterval(() => {
    if (!isGone) {
      isGone = !document.querySelector('[aria-modal=true]');
      return;
    }
    clearInterval(timer);
    callback();
  }, POLL_INTERVAL_MS);
  return () => clearInterval(timer);
}
