import { NavigationService } from '@/src/core/NavigationService';
import { select } from '@/src/core/tasks/effects';
import type { Steps } from '@/src/core/tasks/watch';
import * as app from '@/src/state/app';
import * as conversation from './conversation';

const ROOM = 'conversationRoom';

/** Whether the user is in a conversation's room. It stays the open one under another screen, and its own page opens it without showing a message. */
export function* isInFront(conversationId: string): Steps<boolean> {
  const isRoomInFront = (NavigationService.getCurrentRoute()?.name ?? ROOM) === ROOM;
  return isRoomInFront && (yield* select(conversation.selectors.conversationId)) === conversationId;
}

/** Whether the user has a conversation's newest messages before their eyes: only then does what arrives count as read. */
export function* isBeingRead(conversationId: string): Steps<boolean> {
  if (yield* select(app.selectors.isPaused)) return false;
  return (yield* isInFront(conversationId)) && (yield* select(conversation.selectors.readingBackIn)) !== conversationId;
}
