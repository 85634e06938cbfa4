import type { PressableProps, ViewProps } from 'react-native';

export type HiddenActions = Pick<ViewProps, 'accessibilityActions' | 'onAccessibilityAction'>;
/** What can be done with an element beside pressing it, and where on the screen the element lies. */
export type ActionMenu = {
  actions: readonly { name: string; label?: string }[];
  act: (name: string) => void;
  place: { px: number; py: number; width: number; height: number };
};

/** For everything to press: what makes the keyboard work. `isMenu` is for what cannot be pressed, only dragged. Phones need nothing. */
export const pressKeys = (_hidden: HiddenActions, _isMenu?: boolean): PressableProps => ({});

/** Where a menu is asked for by a key. */
export const onActionMenu = (_open: (menu: ActionMenu) => void): (() => void) | undefined => undefined;
