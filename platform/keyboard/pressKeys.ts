import type { PressableProps, ViewProps } from 'react-native';

export type AccessibilityActionProps = Pick<ViewProps, 'accessibilityActions' | 'onAccessibilityAction'>;
/** An element's accessibility actions, to be shown as a context menu, and the element's position on screen. */
export type ActionMenu = {
  actions: readonly { name: string; label?: string }[];
  act: (name: string) => void;
  place: { px: number; py: number; width: number; height: number };
};

/** Empty on native. On the web, keyboard support for a button: with `_isMenu`, Space and Enter open its action menu. */
export const pressKeys = (_hidden: AccessibilityActionProps, _isMenu?: boolean): PressableProps => ({});

/** Registers the handler that shows an element's accessibility actions as a menu. No-op on native. */
export const onActionMenu = (_open: (menu: ActionMenu) => void): (() => void) | undefined => undefined;
