/** Loads the chat updates that did not arrive over the WebSocket, e.g. while the app was offline. */
import { all, call, delay, put, select, take } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import * as chatSubscription from './chatSubscription';
import * as conversation from './conversation';
import { actions, selectors } from './conversations';
import { loadFixedAndPinned, loadPage } from './loadConversations';
import { catchUpRoom, MAX_RETRY_DELAY_MS, reloadStaleMessages, RETRY_DELAY_MS } from './loadMessages';

/** After this long, the server is assumed to have registered every subscription of a new connection. */
const SETTLE_DELAY_MS = 5000;
/** A quick refresh reloads only the newest conversations, up to this number. */
const TOP_CONVERSATIONS = 10;
/** Polling interval while no WebSocket connection can be established. */
const POLL_INTERVAL_MS = 30_000;
/** The WebSocket reconnects if the app was in the background for longer than this. */
const RECONNECT_AFTER_PAUSE_MS = 10_000;

/** Loads what the app missed. Runs when the chat starts and after each reconnect. */
export function* catchUp(): Saga {
  yield* put(actions.eventsMissed());
  yield* refresh(selectors.limit(), true);
  // New messages may not arrive until all subscriptions are active, so refresh once more after a delay.
  yield* delay(SETTLE_DELAY_MS);
  yield* put(actions.connectionSettled());
  yield* refresh(TOP_CONVERSATIONS);
}

/** Reloads the conversation lists and the open room. Retries after a failure, unless the device is offline. */
function* refresh(limit: number, isRoomStale = false): Saga {
  for (let wait = RETRY_DELAY_MS; yield* select(network.selectors.isConnected); wait *= 2) {
    if ((yield* loadUpdates(limit)) && (!isRoomStale || (yield* reloadOpenRoom()))) return;
    yield* delay(Math.min(wait, MAX_RETRY_DELAY_MS));
  }
}

function* reloadOpenRoom(): Saga<boolean> {
  const openId = yield* select(conversation.selectors.conversationId);
  return !openId || openId === '-1' || (yield* reloadStaleMessages(openId));
}

/** Loads the open room's new messages first, then the top of the conversation lists. */
function* loadUpdates(limit: number): Saga<boolean> {
  const openId = yield* select(conversation.selectors.conversationId);
  const isRoomDone = !openId || openId === '-1' || (yield* call(catchUpRoom, openId));
  if (openId && isRoomDone) yield* put(actions.requestReadMessage(openId, true));
  const { hasPage, hasFixedAndPinned } = yield* all({
    hasPage: call(loadPage, 0, limit),
    hasFixedAndPinned: call(loadFixedAndPinned),
  });
  return hasPage && hasFixedAndPinned && isRoomDone;
}

/** Polls for new messages while there is no WebSocket, which some networks block. */
export function* pollWithoutConnection(): Saga {
  while (true) {
    yield* delay(POLL_INTERVAL_MS);
    const isOnline = yield* select(network.selectors.isConnected);
    if (isOnline && !AuthService.getService().hasLiveConnection()) yield* loadUpdates(TOP_CONVERSATIONS);
  }
}

/** Waits until the app resumes. If the pause was long, reconnects: the WebSocket may have closed unnoticed. */
export function* onPause(): Saga {
  const since = Date.now();
  yield* take(app.actions.appResume);
  if (Date.now() - since <= RECONNECT_AFTER_PAUSE_MS) return;
  yield* put(actions.cropConversations(selectors.limit()));
  yield* reconnect();
}

export function* reconnect(): Saga {
  AuthService.getService().reconnectObservers();
  yield* put(chatSubscription.actions.reconnecting());
}
