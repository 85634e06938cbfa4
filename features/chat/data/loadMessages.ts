import * as preview from '@/features/content/data/preview';
import { compareObjects } from '@/src/core/objects';
import { call, fork, put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { receivedLength } from '@/src/services/normalizeResponse';
import { untilNextRetry } from '@/src/state/askUntilSuccess';
import { loadConversation, loadMissing } from './loadConversations';
import * as conversation from './conversation';
import * as conversations from './conversations';
import { getMessage } from './messageMap';
import { FETCH_CONVERSATION } from './messages.graphql';
import { MessagesSagas } from './MessagesSagas';
import { compareMessages, type Page } from './rooms';
import type { ChatMessage, ConversationAction, UserRead } from './types';
import { toMessage } from './wire';

/** Delay before the first retry of a failed load. It doubles up to the maximum below. */
export const RETRY_DELAY_MS = 2000;
export const MAX_RETRY_DELAY_MS = 60_000;

type Request = ReturnType<typeof conversation.actions.requestFetchConversation>;
type Variables = { limit: number; lowerThanMessageId?: string } & Pick<Request['payload'], 'type'> &
  conversation.PageParams;
/** A page of messages, newest first. */
type Loaded = {
  messages: readonly ChatMessage[];
  userReads: readonly UserRead[];
  actions: readonly ConversationAction[];
  isEnd: boolean;
};

const { selectors } = conversations;

/** For loading missed messages: the page size, and the maximum number of pages. */
const GAP_PAGE_SIZE = 100;
const MAX_GAP_PAGES = 10;

const EMPTY: Loaded = { messages: [], userReads: [], actions: [], isEnd: true };

/** Fetches a page of messages. Returns undefined on failure, and an empty page when the user is not a member. */
function* load(conversationId: string, variables: Variables): Saga<Loaded | undefined> {
  const before = yield* select(selectors.messages);
  const wasMember = (yield* select(conversations.findConversation, conversationId)) !== undefined;
  const result = yield* AuthService.getService().query(FETCH_CONVERSATION, { conversationId, ...variables });
  if (!result.ok) return undefined;
  const [found, other] = result.data.me.conversations;
  const cached = yield* select(conversations.findConversation, conversationId);
  // The server did not find exactly one conversation, or the user was removed from it during the request.
  if (!found || other || (wasMember && !cached)) return EMPTY;
  const members = cached?.users;
  const now = yield* select(selectors.messages);
  const messages = found.messages.map((wire) => {
    const message = toMessage(wire, members);
    const held = getMessage(now, message.messageId);
    // Keep the cached message if it changed during the request, e.g. through an edit: the response may be older.
    const isUpdatedLive = held?.received && held !== getMessage(before, message.messageId);
    return held && (isUpdatedLive || compareObjects(held, message)) ? held : message;
  });
  return { ...found, messages, isEnd: receivedLength(found.messages) < variables.limit };
}

/** Reloads the previews of the documents that messages link to, because cached previews may be out of date. */
export function* loadPreviews(messages: readonly ChatMessage[]): Saga {
  const references = messages.flatMap(({ reference, data }) => [
    reference,
    ...(Array.isArray(data.references) ? data.references : []),
  ]);
  for (const reference of references)
    if (reference?.refId && (reference.notion ?? 'Doc') === 'Doc')
      yield* put(preview.actions.requestLoadDocument(reference.refId));
}

function* store(conversationId: string, { messages, userReads, actions }: Loaded, page: Page): Saga {
  // Ignore messages of a conversation that is neither cached nor open, e.g. because the user has left the group.
  if (!(yield* select(conversations.findConversation, conversationId)) && !(yield* isOpen(conversationId))) return;
  yield* put(conversations.actions.addMessages(conversationId, messages, page));
  const ids = messages.map(({ messageId }) => messageId);
  yield* put(conversation.actions.setMessagesRead(userReads, conversationId, ids));
  yield* put(conversations.actions.setActions(conversationId, actions));
  yield* loadPreviews(messages);
}

/** Loads the newest messages, and up to `more` older pages to close the gap to the cached ones. False on failure. */
function* loadNewest(conversationId: string, type?: Variables['type'], more = 0): Saga<boolean> {
  const connection = yield* select(selectors.connection);
  const known = yield* select(selectors.certainUpTo, conversationId);
  const newestHeld = yield* select(selectors.newestReceived, conversationId);
  let response = yield* load(conversationId, { type, limit: conversation.selectors.limit() });
  for (
    let page = 0;
    page < more && response && !response.isEnd && known && compareMessages(response.messages.at(-1)!, known) > 0;
    page += 1
  ) {
    const next: Loaded | undefined = yield* load(conversationId, {
      type,
      limit: GAP_PAGE_SIZE,
      lowerThanMessageId: response.messages.at(-1)!.messageId,
    });
    response = next && { ...next, messages: [...response.messages, ...next.messages] };
  }
  if (!response) return false;
  // Load again after a reconnect. While connecting, store the page anyway: the connection may keep failing.
  const isOutdated = (yield* select(selectors.connection)).number !== connection.number;
  if (isOutdated && connection.isSettled) return yield* loadNewest(conversationId, type, more);
  yield* store(conversationId, response, {
    from: 'newest',
    isEnd: response.isEnd,
    isSettled: connection.isSettled,
    newestHeld,
    isOutdated,
  });
  return true;
}

export const catchUpRoom = (conversationId: string) => loadNewest(conversationId, undefined, MAX_GAP_PAGES);

/** Reloads the messages older than `ids[0]`. `ids` are cached messages, newest first. */
function* reload(conversationId: string, ids: readonly string[]): Saga<boolean> {
  let [anchorId, ...older] = ids;
  while (anchorId && older.length > 0) {
    const limit = Math.min(older.length, GAP_PAGE_SIZE);
    const response: Loaded | undefined = yield* load(conversationId, {
      type: undefined,
      limit,
      lowerThanMessageId: anchorId,
    });
    if (!response) return false;
    yield* store(conversationId, response, { from: 'older', anchorId, isEnd: response.isEnd });
    anchorId = response.messages.at(-1)?.messageId;
    const rest = older.filter((id) => Number(id) < Number(anchorId));
    // Stop if the page was not older than the previous page. Otherwise, the loop could run forever.
    if (rest.length === older.length) return true;
    older = rest;
  }
  return true;
}

/** Loads the messages just after `anchorId`. Returns false on failure. */
function* loadNewer(conversationId: string, anchorId: string, type?: Variables['type']): Saga<boolean> {
  // Don't use `higherThanMessageId`: a server may answer with the newest messages, which leaves a gap.
  // One page on each side of the message, plus the message itself.
  const limit = 2 * conversation.selectors.limit() + 1;
  const response = yield* load(conversationId, { type, limit, messageId: anchorId, messagesAround: true });
  if (!response) return false;
  const anchor = response.messages.find(({ messageId }) => messageId === anchorId);
  if (!anchor) {
    // The server has deleted this message. The caller tries again with the message before it.
    yield* put(conversations.actions.deleteMessage(conversationId, anchorId));
    return false;
  }
  const messages = response.messages.filter((message) => compareMessages(message, anchor) > 0);
  yield* store(conversationId, { ...response, messages }, { from: 'newer', anchorId, isEnd: messages.length === 0 });
  return true;
}

/** After a reconnect, reloads the older cached messages, which may have been edited or deleted meanwhile. */
export function* reloadStaleMessages(conversationId: string): Saga<boolean> {
  if (!(yield* select(selectors.isRoomStale, conversationId))) return true;
  const connection = yield* select(selectors.connection);
  const island = (yield* select(selectors.serverIds, conversationId, 'island')).toReversed();
  // Leave out the newest page: the caller has already reloaded it.
  const newest = (yield* select(selectors.serverIds, conversationId, 'newest'))
    .toReversed()
    .slice(conversation.selectors.limit() - 1);
  // `reload` covers only the messages before the newest one.
  if (island[1] && !(yield* loadNewer(conversationId, island[1]))) return false;
  if (!(yield* reload(conversationId, island)) || !(yield* reload(conversationId, newest))) return false;
  const isLive = AuthService.getService().hasLiveConnection() && connection === (yield* select(selectors.connection));
  if (isLive) yield* put(conversations.actions.staleMessagesReloaded(conversationId));
  return true;
}

/** Loads the next older page. After a jump to an old message, also loads the next newer page. */
function* loadNeighbours(conversationId: string, type: Variables['type']): Saga<boolean> {
  const { first, last, hasOlder, hasNewer } = yield* select(selectors.shownRange, conversationId);
  if (!first || !last) return yield* loadNewest(conversationId, type);
  const limit = conversation.selectors.limit();
  const older = hasOlder ? yield* load(conversationId, { type, limit, lowerThanMessageId: first }) : undefined;
  if (older) yield* store(conversationId, older, { from: 'older', anchorId: first, isEnd: older.isEnd });
  const isNewerLoaded = !hasNewer || (yield* loadNewer(conversationId, last, type));
  return !(hasOlder && !older) && isNewerLoaded;
}

function* loadAround(conversationId: string, type: Variables['type'], params: conversation.PageParams): Saga<boolean> {
  const response = yield* load(conversationId, { type, limit: conversation.selectors.limit(), ...params });
  if (response?.messages.length) yield* store(conversationId, response, { from: 'around' });
  return response !== undefined;
}

/** The number of running loads per conversation, including those that wait for a retry. */
const running = new Map<string, number>();

function* countLoads(conversationId: string, change: 1 | -1): Saga {
  const count = (running.get(conversationId) ?? 0) + change;
  if (count > 0) running.set(conversationId, count);
  else running.delete(conversationId);
  if (yield* isOpen(conversationId)) yield* put(conversation.actions.setLoadingMessages(count > 0));
}

function* isOpen(conversationId: string): Saga<boolean> {
  return (yield* select(conversation.selectors.conversationId)) === conversationId;
}

const isAround = ({ messagesAround, messagesAroundBackEndId }: conversation.PageParams) =>
  Boolean(messagesAround || messagesAroundBackEndId);

/** A request for messages cancels an earlier request that has the same key and is still running. */
export const loadKey = ({ payload: { conversationId, params, skip } }: Request) =>
  `${conversationId} ${isAround(params) ? 'around' : skip ? 'neighbours' : 'newest'}`;

function* loadOnce(conversationId: string, { skip, type, params, extended }: Request['payload']): Saga<boolean> {
  if (extended) {
    // Load the conversation before its messages. It may not be cached, e.g. if the user opened a link to it.
    const isHeld = () => select(conversations.findConversation, conversationId);
    if (!(yield* loadConversation(conversationId))) return false;
    if (!(yield* isHeld()) && !(yield* loadMissing(conversationId))) return false;
    if (!(yield* isHeld())) return true;
    yield* fork(MessagesSagas.archiveRead, conversationId);
  }
  if (isAround(params)) return yield* loadAround(conversationId, type, params);
  if (skip) return yield* loadNeighbours(conversationId, type);
  return (yield* loadNewest(conversationId, type)) && (yield* reloadStaleMessages(conversationId));
}

/** Loads a page of messages, and retries while the conversation is open. */
export function* fetchMessages({ payload }: Request): Saga {
  const conversationId = payload.conversationId ?? (yield* select(conversation.selectors.conversationId));
  if (!conversationId || conversationId === '-1') return;
  yield* put(conversations.actions.requestReadMessage(conversationId));
  yield* countLoads(conversationId, 1);
  try {
    for (
      let wait = RETRY_DELAY_MS;
      !(yield* call(loadOnce, conversationId, payload));
      wait = Math.min(2 * wait, MAX_RETRY_DELAY_MS)
    ) {
      yield* untilNextRetry(wait);
      if (!(yield* isOpen(conversationId))) return;
    }
  } finally {
    yield* countLoads(conversationId, -1);
  }
  yield* put(conversations.actions.requestReadMessage(conversationId, true));
}
