import { type ReactNode, type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { beginAtTop, isKeyUser } from '../keyboard/lastInput.web';

/** What had the focus in a screen last. */
const latest = new WeakMap<HTMLElement, HTMLElement>();
/** Screens that have just come to the front, the innermost first. */
let arrived: HTMLElement[] = [];

const isThere = (element?: Element | null): element is HTMLElement =>
  Boolean(element?.isConnected && !element.closest('[inert]') && element.checkVisibility({ visibilityProperty: true }));

/** Whoever comes back goes on where they were; whoever comes for the first time begins at the top. */
function enter() {
  const screens = arrived;
  arrived = [];
  if (!isKeyUser() || (document.activeElement !== document.body && isThere(document.activeElement))) return;
  // Headers stand in the outer ones.
  const fromOutside = screens.toReversed();
  const before = fromOutside.map((screen) => latest.get(screen)).find(isThere);
  const opened = fromOutside.find(isThere);
  if (before) before.focus({ preventScroll: true });
  else if (opened) beginAtTop(opened);
}

function follow(screen: HTMLElement) {
  screen.inert = false;
  if (arrived.length === 0) requestAnimationFrame(enter);
  arrived.push(screen);
  const remember = ({ target }: FocusEvent) => {
    if (target !== screen) latest.set(screen, target as HTMLElement);
  };
  screen.addEventListener('focusin', remember);
  return () => {
    screen.removeEventListener('focusin', remember);
    screen.inert = true;
  };
}

/**
 * A list that is covered within 100 ms of its last movement takes itself to be at its start, and would be blank when it shows
 * again. One more event tells it where it stands.
 */
function useListPlaces(view: RefObject<ViewInstance | null>, isScreenFocused: boolean) {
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

/** Around every screen: the Tab key does not walk into one that is covered, enters one that opens, and returns to where it was. */
export function ScreenFrame({ isScreenFocused, children }: { isScreenFocused: boolean; children: ReactNode }) {
  const view = useRef<ViewInstance>(null);
  useLayoutEffect(
    () => (isScreenFocused ? follow(view.current as unknown as HTMLElement) : undefined),
    [isScreenFocused],
  );
  useListPlaces(view, isScreenFocused);
  return (
    <View ref={view} style={styles.frame}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { flex: 1 } });
