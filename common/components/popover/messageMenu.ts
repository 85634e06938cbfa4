import { createContext } from 'react';
import type { PopoverOption } from './DirectionalBox';

/**
 * Gives components inside a chat message access to the message's context menu. A button in the message calls `open` on
 * a long press. A component with a context menu of its own adds the message's menu items, `rows`, to that menu.
 */
export const MessageMenu = createContext<{ open: () => void; rows: () => readonly PopoverOption[] } | undefined>(
  undefined,
);
