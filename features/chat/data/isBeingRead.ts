import { NavigationService } from '@/src/core/NavigationService';
import { select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';
import * as conversation from './conversation';
import { selectors } from './conversations';

const ROOM = 'conversationRoom';

/** Whether the user is in a conversation's room. It stays the open one under another screen, and its own page opens it without showing a message. */
export function* isScreenFocused(conversationId: string): Saga<boolean> {
  const isRoomInFront = (NavigationService.getCurrentRoute()?.name ?? ROOM) === ROOM;
  return isRoomInFront && (yield* select(conversation.selectors.conversationId)) === conversationId;
}

/** Whether the user has a conversation's newest messages before their eyes: only then does what arrives count as read. */
export function* isBeingRead(conversationId: string): Saga<boolean> {
  if (yield* select(app.selectors.isPaused)) return false;
  return (
    (yield* isScreenFocused(conversationId)) && (yield* select(conversation.selectors.readingBackIn)) !== conversationId
  );
}

/** Messages that fill a screen, at the least. */
const IN_VIEW = 5;

/** Whether one of the messages before the user's eyes is about an object, such as a game. */
export function* isShownInRoom(refId: string): Saga<boolean> {
  const openId = yield* select(conversation.selectors.conversationId);
  if (!openId || !(yield* isBeingRead(openId))) return false;
  const messages = yield* select((state: Parameters<typeof selectors.messageById>[0]) =>
    selectors
      .conversationMessagesIds(state, openId)
      .slice(0, IN_VIEW)
      .map((id) => selectors.messageById(state, id)),
  );
  return messages.some((message) => message?.reference?.refId === refId);
}
