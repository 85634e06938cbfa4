import { createContext } from 'react';

/** Leads the reader to a message of the room. Where there is no room, a quote leads nowhere. */
export const ShowMessage = createContext<((messageId: string) => void) | undefined>(undefined);
