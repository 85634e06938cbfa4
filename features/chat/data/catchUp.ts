/** Fetches what live events did not bring: after a lost connection, after a pause, and where there is none. */
import { all, call, delay, put, select, take } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import * as chatSubscription from './chatSubscription';
import * as conversation from './conversation';
import { actions, selectors } from './conversations';
import { loadImportant, loadPage } from './loadConversations';
import { catchUpRoom, LONGEST_RETRY, renewRoom, RETRY } from './loadMessages';

/** Milliseconds after which the back end has surely registered every subscription of a new connection. */
const SETTLING = 5000;
/** Conversations that may have had a message while the connection settled. */
const TOP = 10;
/** Milliseconds between two questions for news where no live connection is to be had. */
const POLLING = 30_000;
/** Milliseconds that a connection surely outlives in the background. */
const SHORT_PAUSE = 10_000;

/**
 * A connection stands after there was none, or an old one: lists, unread counts and the open room catch up. Once it has
 * settled they do so again, for what slipped through between an answer and the first event; that can only be in the
 * conversations at the top.
 */
export function* catchUp(): Saga {
  yield* put(actions.eventsMissed());
  yield* refresh(selectors.limit(), true);
  yield* delay(SETTLING);
  yield* put(actions.connectionSettled());
  yield* refresh(TOP);
}

/** Tries until it has worked, or the network is gone: then the next connection begins anew. */
function* refresh(limit: number, isRoomRenewed = false): Saga {
  for (let wait = RETRY; yield* select(network.selectors.isConnected); wait *= 2) {
    if ((yield* loadNews(limit)) && (!isRoomRenewed || (yield* renewOpenRoom()))) return;
    yield* delay(Math.min(wait, LONGEST_RETRY));
  }
}

function* renewOpenRoom(): Saga<boolean> {
  const openId = yield* select(conversation.selectors.conversationId);
  return !openId || openId === '-1' || (yield* renewRoom(openId));
}

/** The messages of the open conversation, which the user is looking at, and then the top of the lists. */
function* loadNews(limit: number): Saga<boolean> {
  const openId = yield* select(conversation.selectors.conversationId);
  const isRoomDone = !openId || openId === '-1' || (yield* call(catchUpRoom, openId));
  if (openId && isRoomDone) yield* put(actions.requestReadMessage(openId, true));
  const { hasPage, hasImportant } = yield* all({
    hasPage: call(loadPage, 0, limit),
    hasImportant: call(loadImportant),
  });
  return hasPage && hasImportant && isRoomDone;
}

/** Some networks bar live connections: as long as there is none, the app asks for itself. */
export function* pollWithoutConnection(): Saga {
  while (true) {
    yield* delay(POLLING);
    const isOnline = yield* select(network.selectors.isConnected);
    if (isOnline && !AuthService.getService().hasLiveConnection()) yield* loadNews(TOP);
  }
}

/** A phone that sleeps lets connections die without a word: after a while a new one is made, and everything catches up. */
export function* onPause(): Saga {
  const since = Date.now();
  yield* take(app.actions.appResume);
  if (Date.now() - since <= SHORT_PAUSE) return;
  yield* put(actions.cropConversations(selectors.limit()));
  yield* reconnect();
}

export function* reconnect(): Saga {
  AuthService.getService().reconnectObservers();
  yield* put(chatSubscription.actions.reconnecting());
}
