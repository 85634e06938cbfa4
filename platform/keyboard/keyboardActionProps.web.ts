import type { KeyboardEvent, MouseEvent } from 'react';
import type { AccessibilityActionEvent, PressableProps } from 'react-native';
import type { ActionMenu, AccessibilityActionProps } from './keyboardActionProps';

const ROLES = ['checkbox', 'combobox', 'menuitem', 'radio', 'switch', 'tab'];

/** Makes Space activate checkboxes, tabs and the like. react-native-web handles Space on buttons only. */
function press(event: KeyboardEvent<HTMLElement>) {
  const { currentTarget, key, repeat, target } = event;
  if (key !== ' ' || target !== currentTarget || !ROLES.includes(currentTarget.role ?? '')) return;
  event.preventDefault();
  if (!repeat && currentTarget.ariaDisabled !== 'true') currentTarget.click();
}

let open: ((menu: ActionMenu) => void) | undefined;

export function onActionMenu(listener: typeof open) {
  open = listener;
  return () => {
    open = undefined;
  };
}

const ARROW_KEY_ACTIONS: Readonly<Record<string, string>> = {
  ArrowLeft: 'decrement',
  ArrowDown: 'decrement',
  ArrowRight: 'increment',
  ArrowUp: 'increment',
};

/** Makes the right arrow key and a right click open a menu of an element's swipe and long-press actions. */
export function keyboardActionProps(
  { accessibilityActions: actions = [], onAccessibilityAction }: AccessibilityActionProps,
  isMenu = false,
): PressableProps {
  if (actions.length === 0) return { onKeyDownCapture: press } as object;
  const act = (actionName: string) =>
    onAccessibilityAction?.({ nativeEvent: { actionName } } as AccessibilityActionEvent);
  function openMenu(event: KeyboardEvent<HTMLElement> | MouseEvent<HTMLElement>) {
    event.preventDefault();
    const { left: px, top: py, width, height } = event.currentTarget.getBoundingClientRect();
    open?.({ actions, act, place: { px, py, width, height } });
  }
  return {
    'aria-keyshortcuts': 'ArrowRight',
    onKeyDownCapture(event: KeyboardEvent<HTMLElement>) {
      press(event);
      if (event.target !== event.currentTarget) return;
      const step = actions.find(({ name }) => name === ARROW_KEY_ACTIONS[event.key]);
      if (step) event.preventDefault();
      if (step) act(step.name);
      else if (event.key === 'ArrowRight' || (isMenu && [' ', 'Enter'].includes(event.key))) openMenu(event);
    },
    // Opens the menu on a right click. Ignores a long touch, which fires this event too but is handled elsewhere.
    onContextMenu: (event: MouseEvent<HTMLElement>) =>
      (event.nativeEvent as PointerEvent).pointerType !== 'touch' && openMenu(event),
  } as object;
}
