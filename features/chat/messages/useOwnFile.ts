import { useState } from 'react';
import type { ChatMessage, Media } from '../data/types';

/**
 * The address of a medium. What was sent from here goes on showing the device's own file, for the back end's copy would have
 * to be loaded first; `onGone` gives that one up.
 */
export function useOwnFile(message: ChatMessage, media: Media | undefined) {
  const address = media?.url ?? media?.uri ?? undefined;
  const [sent, setSent] = useState(message.isSending ? address : undefined);
  return { address: sent ?? address, onGone: () => setSent(undefined) };
}
