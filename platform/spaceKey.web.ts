import type { KeyboardEvent } from 'react';
import type { PressableProps } from 'react-native';

const ROLES = ['checkbox', 'combobox', 'menuitem', 'radio', 'switch', 'tab'];

/** The library lets the space bar press buttons only; on anything else the page would scroll. */
function press(event: KeyboardEvent<HTMLElement>) {
  const { currentTarget, key, repeat, target } = event;
  if (key !== ' ' || target !== currentTarget || !ROLES.includes(currentTarget.role ?? '')) return;
  event.preventDefault();
  if (!repeat && currentTarget.ariaDisabled !== 'true') currentTarget.click();
}

export const spaceKey = { onKeyDownCapture: press } as object as PressableProps;
