import { useState } from 'react';
import type { ChatMessage, Media } from '../data/types';

/** An attachment's URI: for a just sent file, the local copy. Call `onGone` if that copy fails to load. */
export function useMediaUri(message: ChatMessage, media: Media | undefined) {
  const address = media?.url ?? media?.uri ?? undefined;
  const [sent, setSent] = useState(message.isSending ? address : undefined);
  return { address: sent ?? address, onGone: () => setSent(undefined) };
}
