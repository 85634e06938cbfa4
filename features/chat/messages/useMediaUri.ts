import { useState } from 'react';
import type { ChatMessage, Media } from '../data/types';

/**
 * An attachment's URI. A message sent from this device keeps using its local file, which avoids a download. Call
 * `onGone` if that file fails to load, to switch to the remote URL.
 */
export function useMediaUri(message: ChatMessage, media: Media | undefined) {
  const address = media?.url ?? media?.uri ?? undefined;
  const [sent, setSent] = useState(message.isSending ? address : undefined);
  return { address: sent ?? address, onGone: () => setSent(undefined) };
}
