import type { UnknownAction } from 'redux';
import * as users from '@/features/people/data/users';
import type { CallResult } from '@/src/core/callResult';
import { call, put, race, select, take } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { type Form, form, submit } from '@/src/state/forms';
import { actions } from './conversation';
import {
  CREATE_GROUP_CONVERSATION,
  CREATE_MONO_CONVERSATION,
  SET_USER_TYPING,
  UPDATE_GROUP_CONVERSATION,
} from './conversation.graphql';
import * as conversations from './conversations';
import { idOf, toConversation, type WireConversation } from './wire';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
const store = conversations.actions;

/** Stores a newly created conversation, and opens it. */
function* open(created: WireConversation): Saga {
  yield* put(users.actions.addUsers(created.users));
  // The response lacks `lastMessagesId`, which the unread count needs, so take it from the cached conversation.
  const held = (yield* select(conversations.selectors.conversationsByIds))[created.conversationId];
  const lastMessagesId = held?.lastMessagesId ?? (created.lastMessage ? [idOf(created.lastMessage)] : []);
  yield* put(store.addConversation(toConversation({ ...created, lastMessagesId })));
  yield* put(actions.setConversationId(created.conversationId));
  yield* put(actions.requestFetchConversation(0));
}

/** The key of the loading state while a conversation is being created. The new conversation's screen waits for it. */
export const NEW_CONVERSATION = 'create conversation';

type Group = Pick<Request<'requestCreateGroupConversation'>['payload'], 'userIds' | 'filters'>;
/** Creates a one-to-one conversation. Idempotent: a retry after a lost response returns the same conversation. */
const newPair = form('new pair', {
  isTextless: true,
  isAwaited: true,
  send: (userId: string, call) => call(CREATE_MONO_CONVERSATION, { userId }),
});
const newGroup = form('new group', {
  isTextless: true,
  isAwaited: true,
  send: ({ userIds, filters }: Group, call) => call(CREATE_GROUP_CONVERSATION, { userIds: [...userIds], ...filters }),
});

/** Creates a conversation. Returns undefined if the user closes its screen before the server responds. */
function* createUnlessLeft<Content, Answer>(
  wanted: Form<Content, Answer>,
  userIds: readonly string[],
  content: Content,
): Saga<CallResult<Answer> | undefined> {
  const about = userIds.join();
  const isLeft = (action: UnknownAction) =>
    actions.leaveNewConversation.match(action) && action.payload.userIds.join() === about;
  const { created } = yield* race({ created: call(() => submit(wanted, about, content)), left: take(isLeft) });
  // Forget a failed or canceled request: the next one for the same people is a new one.
  if (!created?.ok) yield* put(wanted.write(about));
  return created as CallResult<Answer> | undefined;
}

export function* requestCreateMonoConversation({
  payload: { userId },
}: Request<'requestCreateMonoConversation'>): Saga<unknown> {
  const result = yield* createUnlessLeft(newPair, [userId], userId);
  if (!result?.ok) return result;
  const created = result.data.conversation.createMonoConversation;
  Tracker.chat.create('new chat mono creation', { conversationId: created.conversationId, userId });
  yield* open(created);
  return result;
}

export function* requestCreateGroupConversation({
  payload: { userIds, filters },
}: Request<'requestCreateGroupConversation'>): Saga<unknown> {
  const result = yield* createUnlessLeft(newGroup, userIds, { userIds, filters });
  if (!result?.ok) {
    yield* put(actions.requestCreateGroupConversationFail());
    return result;
  }
  const created = result.data.conversation.createGroupConversation;
  Tracker.chat.create('new chat group creation', { conversationId: created.conversationId, userIds });
  yield* open(created);
  yield* put(actions.requestCreateGroupConversationSuccess(created.conversationId));
  return result;
}

export const saveRequest = (conversationId: string) => `save conversation ${conversationId}`;

export function* requestUpdateGroupConversation({
  payload: { conversationId, params },
}: Request<'requestUpdateGroupConversation'>): Saga<CallResult> {
  const result = yield* AuthService.getService().mutate(UPDATE_GROUP_CONVERSATION, { conversationId, input: params });
  if (result.ok) {
    yield* put(store.forceUpdateConversation(conversationId, params));
    // Another device may have changed the conversation since.
    yield* put(store.refreshConversation(conversationId));
  }
  yield* put(
    result.ok ? actions.requestUpdateGroupConversationSuccess() : actions.requestUpdateGroupConversationFail(),
  );
  return result;
}

export function* setUserTyping({ payload: { conversationId, value } }: Request<'setUserTyping'>): Saga {
  const isActive = yield* select(conversations.selectors.conversationById, conversationId);
  if (isActive) yield* AuthService.getService().mutate(SET_USER_TYPING, { conversationId, value }, { isQuiet: true });
}
