import { createContext } from 'react';
import type { PopoverOption } from './DirectionalBox';

/**
 * The context menu of a chat message, for components inside that message: `open` shows the menu, and `rows` returns its
 * items.
 */
export const MessageMenu = createContext<{ open: () => void; rows: () => readonly PopoverOption[] } | undefined>(
  undefined,
);
