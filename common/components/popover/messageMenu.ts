import { createContext } from 'react';
import type { PopoverOption } from './DirectionalBox';

/**
 * The menu of a message around what a template draws: a long press on any button in it opens it. A template with a menu of
 * its own adds these rows.
 */
export const MessageMenu = createContext<{ open: () => void; rows: () => readonly PopoverOption[] } | undefined>(
  undefined,
);
