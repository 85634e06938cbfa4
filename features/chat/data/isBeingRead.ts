import { NavigationService } from '@/src/core/NavigationService';
import { select } from '@/src/core/tasks/effects';
import type { Steps } from '@/src/core/tasks/watch';
import * as conversation from './conversation';

const ROOM = 'conversationRoom';

/**
 * Whether the user has a conversation's messages before their eyes: only then does what arrives count as read. A
 * conversation stays the open one under another screen, and its own page opens it without showing a message.
 */
export function* isBeingRead(conversationId: string): Steps<boolean> {
  const isInFront = (NavigationService.getCurrentRoute()?.name ?? ROOM) === ROOM;
  return isInFront && (yield* select(conversation.selectors.conversationId)) === conversationId;
}
