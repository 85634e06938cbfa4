import { createContext } from 'react';
import type { PopoverOption } from './DirectionalBox';

/**
 * Gives a chat message's content access to the message's context menu, so that a long press on any button in it can
 * `open` the menu. Content with its own menu includes the message's `rows` in it.
 */
export const MessageMenu = createContext<{ open: () => void; rows: () => readonly PopoverOption[] } | undefined>(
  undefined,
);
