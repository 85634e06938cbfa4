import { createContext } from 'react';
import type { PopoverOption } from './DirectionalBox';

/** Lets components inside a chat message open the context menu of the message, or read the options in the menu. */
export const MessageMenu = createContext<{ open: () => void; rows: () => readonly PopoverOption[] } | undefined>(
  undefined,
);
