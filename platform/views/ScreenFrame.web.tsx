import { type ReactNode, type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { afterModalCloses } from '../keyboard/dialogFocus.web';
import { focusContainer, isKeyboardUser } from '../keyboard/lastInput.web';

/** The last focused element of each screen. */
const lastFocused = new WeakMap<HTMLElement, HTMLElement>();
/** The screens that have just become active, innermost first. Nested navigators activate several at once. */
let arrived: HTMLElement[] = [];

const isFocusable = (element?: Element | null): element is HTMLElement =>
  Boolean(element?.isConnected && !element.closest('[inert]') && element.checkVisibility({ visibilityProperty: true }));

/** On return to a screen, restores the keyboard focus. On the first visit, focuses the top of the screen. */
function restoreFocus() {
  // The menu from which the user has opened the screen keeps the focus until it has closed.
  if (isKeyboardUser() && document.activeElement?.closest('[aria-modal=true]')) {
    afterModalCloses(restoreFocus);
    return;
  }
  const screens = arrived;
  arrived = [];
  if (!isKeyboardUser() || (document.activeElement !== document.body && isFocusable(document.activeElement))) return;
  // Of several nested screens, try the outermost first, because it contains the header.
  const fromOutside = screens.toReversed();
  const before = fromOutside.map((screen) => lastFocused.get(screen)).find(isFocusable);
  const opened = fromOutside.find(isFocusable);
  if (before) before.focus({ preventScroll: true });
  else if (opened) focusContainer(opened);
}

function activate(screen: HTMLElement) {
  screen.inert = false;
  if (arrived.length === 0) requestAnimationFrame(restoreFocus);
  arrived.push(screen);
  const remember = ({ target }: FocusEvent) => {
    if (target !== screen) lastFocused.set(screen, target as HTMLElement);
  };
  screen.addEventListener('focusin', remember);
  return () => {
    screen.removeEventListener('focusin', remember);
    screen.inert = true;
  };
}

/** Sends a scroll event when a screen is shown again. Without it, a list that was scrolling could stay blank. */
function useScrollResync(view: RefObject<ViewInstance | null>, isScreenFocused: boolean) {
  const moved = useRef<EventTarget>(null);
  useEffect(() => {
    if (!isScreenFocused) return undefined;
    moved.current?.dispatchEvent(new Event('scroll'));
    const screen = view.current as unknown as HTMLElement;
    const remember = ({ target }: Event) => void (moved.current = target);
    screen.addEventListener('scroll', remember, { capture: true, passive: true });
    return () => screen.removeEventListener('scroll', remember, { capture: true });
  }, [view, isScreenFocused]);
}

/** Wraps every screen to manage keyboard focus, e.g. to keep the Tab key out of a covered screen. */
export function ScreenFrame({ isScreenFocused, children }: { isScreenFocused: boolean; children: ReactNode }) {
  const view = useRef<ViewInstance>(null);
  useLayoutEffect(
    () => (isScreenFocused ? activate(view.current as unknown as HTMLElement) : undefined),
    [isScreenFocused],
  );
  useScrollResync(view, isScreenFocused);
  return (
    <View ref={view} style={styles.frame}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
