import { createContext } from 'react';

/** Provides the function that scrolls the room to a message. Undefined outside a room. */
export const ShowMessage = createContext<((messageId: string) => void) | undefined>(undefined);
