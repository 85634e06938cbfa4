import type { PressableProps, ViewProps } from 'react-native';

export type AccessibilityActionProps = Pick<ViewProps, 'accessibilityActions' | 'onAccessibilityAction'>;
/** An element's accessibility actions, to be shown as a context menu, and the element's position on screen. */
export type ActionMenu = {
  actions: readonly { name: string; label?: string }[];
  act: (name: string) => void;
  place: { px: number; py: number; width: number; height: number };
};

/** Web only: keyboard support for a pressable. With `_isMenu`, Space and Enter open a menu of its actions. */
export const keyboardActionProps = (_hidden: AccessibilityActionProps, _isMenu?: boolean): PressableProps => ({});

/** Registers the handler that shows an element's accessibility actions as a menu. No-op on native. */
export const onActionMenu = (_open: (menu: ActionMenu) => void): (() => void) | undefined => undefined;
