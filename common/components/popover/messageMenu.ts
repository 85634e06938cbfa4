import { createContext } from 'react';
import type { PopoverOption } from './DirectionalBox';

/**
 * Provides a message's context menu to the template inside it, so that a long press on any of its buttons opens the
 * menu. A template with its own menu adds `rows` to that menu.
 */
export const MessageMenu = createContext<{ open: () => void; rows: () => readonly PopoverOption[] } | undefined>(
  undefined,
);
