import { NavigationService } from '@/src/core/NavigationService';
import { select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';
import * as conversation from './conversation';
import { selectors } from './conversations';

const ROOM = 'conversationRoom';

/** Whether the conversation's room is on screen. Another screen may cover the open room. */
export function* isScreenFocused(conversationId: string): Saga<boolean> {
  const isRoomFocused = (NavigationService.getCurrentRoute()?.name ?? ROOM) === ROOM;
  return isRoomFocused && (yield* select(conversation.selectors.conversationId)) === conversationId;
}

/** Whether the conversation's newest messages are on screen. Only then do incoming messages count as read. */
export function* isBeingRead(conversationId: string): Saga<boolean> {
  if (yield* select(app.selectors.isPaused)) return false;
  return (
    (yield* isScreenFocused(conversationId)) && (yield* select(conversation.selectors.readingBackIn)) !== conversationId
  );
}

/** At least this many of the newest messages are assumed to be visible in a room that is scrolled to the end. */
const MIN_VISIBLE_MESSAGES = 5;

/** Whether a visible message refers to the object `refId`, such as a game. */
export function* isShownInRoom(refId: string): Saga<boolean> {
  const openId = yield* select(conversation.selectors.conversationId);
  if (!openId || !(yield* isBeingRead(openId))) return false;
  const messages = yield* select((state: Parameters<typeof selectors.messageById>[0]) =>
    selectors
      .conversationMessagesIds(state, openId)
      .slice(0, MIN_VISIBLE_MESSAGES)
      .map((id) => selectors.messageById(state, id)),
  );
  return messages.some((message) => message?.reference?.refId === refId);
}
