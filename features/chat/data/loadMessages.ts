import * as preview from '@/features/content/data/preview';
import { compareObjects } from '@/src/core/objects';
import { fork, put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { receivedLength } from '@/src/services/normalizeResponse';
import { untilNextTry } from '@/src/state/askUntilSuccess';
import { loadConversation, loadMissing } from './loadConversations';
import * as conversation from './conversation';
import * as conversations from './conversations';
import { getMessage } from './messageMap';
import { FETCH_CONVERSATION } from './messages.graphql';
import { MessagesSagas } from './MessagesSagas';
import { compareMessages, type Page } from './rooms';
import type { ChatMessage, ConversationAction, UserRead } from './types';
import { toMessage } from './wire';

/** Milliseconds before a load that failed is tried again; they double up to the longest wait. */
export const RETRY = 2000;
export const LONGEST_RETRY = 60_000;

type Request = ReturnType<typeof conversation.actions.requestFetchConversation>;
type Variables = { limit: number; lowerThanMessageId?: string; higherThanMessageId?: string } & Pick<
  Request['payload'],
  'type'
> &
  conversation.PageParams;
/** Newest first. */
type Answer = {
  messages: readonly ChatMessage[];
  userReads: readonly UserRead[];
  actions: readonly ConversationAction[];
  isEnd: boolean;
};

const { selectors } = conversations;
const findConversation = conversations.getConversationByIdSelector();

/** Larger pages, and at most so many, close the gap that a lost connection has left in the open room. */
const GAP_PAGE = 100;
const GAP_PAGES = 10;

const EMPTY: Answer = { messages: [], userReads: [], actions: [], isEnd: true };

/** Nothing when the call fails; a conversation that is not the user's has no messages. */
function* load(conversationId: string, variables: Variables): Saga<Answer | undefined> {
  const before = yield* select(selectors.messages);
  const result = yield* AuthService.getService().query(FETCH_CONVERSATION, { conversationId, ...variables });
  if (!result.ok) return undefined;
  const [found, other] = result.data.me.conversations;
  if (!found || other) return EMPTY;
  const members = (yield* select(findConversation, conversationId))?.users;
  const now = yield* select(selectors.messages);
  const messages = found.messages.map((wire) => {
    const message = toMessage(wire, members);
    const held = getMessage(now, message.messageId);
    // A live event has changed it since the page was asked for.
    const isOvertaken = held?.received && held !== getMessage(before, message.messageId);
    return held && (isOvertaken || compareObjects(held, message)) ? held : message;
  });
  return { ...found, messages, isEnd: receivedLength(found.messages) < variables.limit };
}

/** Reloads the previews of the documents that messages refer to: a stored preview may be out of date. The requests are batched. */
export function* loadPreviews(messages: readonly ChatMessage[]): Saga {
  const references = messages.flatMap(({ reference, data }) => [
    reference,
    ...(Array.isArray(data.references) ? data.references : []),
  ]);
  for (const reference of references)
    if (reference?.refId && (reference.notion ?? 'Doc') === 'Doc')
      yield* put(preview.actions.requestLoadDocument(reference.refId));
}

function* store(conversationId: string, { messages, userReads, actions }: Answer, page: Page): Saga {
  // The user may have left the conversation meanwhile. An open one has no record until it has a message.
  if (!(yield* select(findConversation, conversationId)) && !(yield* isOpen(conversationId))) return;
  yield* put(conversations.actions.addMessages(conversationId, messages, page));
  const ids = messages.map(({ messageId }) => messageId);
  yield* put(conversation.actions.setMessagesRead(userReads, conversationId, ids));
  yield* put(conversations.actions.setActions(conversationId, actions));
  yield* loadPreviews(messages);
}

/**
 * Loads the newest messages and, in up to `more` further pages, those between them and what is held. False when that
 * did not work; what is held then stays as it is.
 */
function* loadNewest(conversationId: string, type?: Variables['type'], more = 0): Saga<boolean> {
  const connection = yield* select(selectors.connection);
  const known = yield* select(selectors.certainUpTo, conversationId);
  const newestHeld = yield* select(selectors.newestReceived, conversationId);
  let answer = yield* load(conversationId, { type, limit: conversation.selectors.limit() });
  for (
    let page = 0;
    page < more && answer && !answer.isEnd && known && compareMessages(answer.messages.at(-1)!, known) > 0;
    page += 1
  ) {
    const next: Answer | undefined = yield* load(conversationId, {
      type,
      limit: GAP_PAGE,
      lowerThanMessageId: answer.messages.at(-1)!.messageId,
    });
    answer = next && { ...next, messages: [...answer.messages, ...next.messages] };
  }
  if (!answer) return false;
  // Events have been missed while the answer was on its way, perhaps after it was written.
  if ((yield* select(selectors.connection)) !== connection && connection.isSettled)
    return yield* loadNewest(conversationId, type, more);
  yield* store(conversationId, answer, {
    from: 'newest',
    isEnd: answer.isEnd,
    isSettled: connection.isSettled,
    newestHeld,
  });
  return true;
}

export const catchUpRoom = (conversationId: string) => loadNewest(conversationId, undefined, GAP_PAGES);

/** Reloads the held messages before `ids[0]`; `ids` are newest first. */
function* reload(conversationId: string, ids: readonly string[]): Saga<boolean> {
  let [anchorId, ...older] = ids;
  for (let page = 0; page < GAP_PAGES && anchorId && older.length > 0; page += 1) {
    const limit = Math.min(older.length, GAP_PAGE);
    const answer: Answer | undefined = yield* load(conversationId, {
      type: undefined,
      limit,
      lowerThanMessageId: anchorId,
    });
    if (!answer) return false;
    yield* store(conversationId, answer, { from: 'older', anchorId, isEnd: answer.isEnd });
    anchorId = answer.messages.at(-1)?.messageId;
    older = older.filter((id) => Number(id) < Number(anchorId));
  }
  return true;
}

/** After missed events, what is held beyond the newest page may have been edited or deleted. Call it once that page is loaded. */
export function* renewRoom(conversationId: string): Saga<boolean> {
  if (!(yield* select(selectors.isRoomStale, conversationId))) return true;
  const connection = yield* select(selectors.connection);
  const island = (yield* select(selectors.serverIds, conversationId, 'island')).toReversed();
  const newest = (yield* select(selectors.serverIds, conversationId, 'newest'))
    .toReversed()
    .slice(conversation.selectors.limit() - 1);
  if (!(yield* reload(conversationId, island)) || !(yield* reload(conversationId, newest))) return false;
  const isLive = AuthService.getService().hasLiveConnection() && connection === (yield* select(selectors.connection));
  if (isLive) yield* put(conversations.actions.roomRenewed(conversationId));
  return true;
}

/** Loads the messages before the oldest one that the room shows and, in the history around an old message, those after it. */
function* loadNeighbours(conversationId: string, type: Variables['type']): Saga<boolean> {
  const { first, last, hasOlder, hasNewer } = yield* select(selectors.shownRange, conversationId);
  if (!first || !last) return yield* loadNewest(conversationId, type);
  const limit = conversation.selectors.limit();
  const older = hasOlder ? yield* load(conversationId, { type, limit, lowerThanMessageId: first }) : undefined;
  if (older) yield* store(conversationId, older, { from: 'older', anchorId: first, isEnd: older.isEnd });
  const newer = hasNewer ? yield* load(conversationId, { type, limit, higherThanMessageId: last }) : undefined;
  if (newer) yield* store(conversationId, newer, { from: 'newer', anchorId: last, isEnd: newer.isEnd });
  return !(hasOlder && !older) && !(hasNewer && !newer);
}

function* loadAround(conversationId: string, type: Variables['type'], params: conversation.PageParams): Saga<boolean> {
  const answer = yield* load(conversationId, { type, limit: conversation.selectors.limit(), ...params });
  if (answer?.messages.length) yield* store(conversationId, answer, { from: 'around' });
  return answer !== undefined;
}

/** How many loads run for a conversation: the room's spinner ends with the last of them. */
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

/** Loads of the same kind replace each other; a jump does not end the load of the newest messages. */
export const loadKey = ({ payload: { conversationId, params, skip } }: Request) =>
  `${conversationId} ${isAround(params) ? 'around' : skip ? 'neighbours' : 'newest'}`;

function* loadOnce(conversationId: string, { skip, type, params, extended }: Request['payload']): Saga<boolean> {
  yield* countLoads(conversationId, 1);
  try {
    if (extended) {
      // Opened from a link or a notification: the conversation may not be held, and its notifications have done their work.
      const isHeld = () => select(findConversation, conversationId);
      if (!(yield* loadConversation(conversationId))) return false;
      if (!(yield* isHeld()) && !(yield* loadMissing(conversationId))) return false;
      if (!(yield* isHeld())) return true;
      yield* fork(MessagesSagas.archiveRead, conversationId);
    }
    if (isAround(params)) return yield* loadAround(conversationId, type, params);
    if (skip) return yield* loadNeighbours(conversationId, type);
    return (yield* loadNewest(conversationId, type)) && (yield* renewRoom(conversationId));
  } finally {
    yield* countLoads(conversationId, -1);
  }
}

/** Tries again for as long as the conversation is open: the room itself asks only once. */
export function* fetchMessages({ payload }: Request): Saga {
  const conversationId = payload.conversationId ?? (yield* select(conversation.selectors.conversationId));
  if (!conversationId || conversationId === '-1') return;
  yield* put(conversations.actions.requestReadMessage(conversationId));
  for (let wait = RETRY; !(yield* loadOnce(conversationId, payload)); wait = Math.min(2 * wait, LONGEST_RETRY)) {
    yield* untilNextTry(wait);
    if (!(yield* isOpen(conversationId))) return;
  }
  yield* put(conversations.actions.requestReadMessage(conversationId, true));
}
