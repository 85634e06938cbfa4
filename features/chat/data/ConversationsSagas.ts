import * as auth from '@/features/auth/data/auth';
import { type CallResult, fail, success } from '@/src/core/callResult';
import { delay, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latest, latestBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as users from '@/features/people/data/users';
import * as app from '@/src/state/app';
import * as navigation from '@/src/state/navigation';
import * as conversation from './conversation';
import * as conversations from './conversations';
import { CONVERSATIONS_DASHBOARD, GROUP_CONVERSATIONS, READ_DATE } from './conversations.graphql';
import { isScreenFocused } from './isBeingRead';
import { LIST_REQUESTS } from './listing';
import { loadArchived, loadConversation, loadFixedAndPinned, loadPage } from './loadConversations';
import { hasServerId } from './rooms';

const { actions, selectors } = conversations;
type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** How long the conversation list's spinner stays visible after a page of conversations has loaded. */
const SPINNER_DELAY_MS = 250;

const outcomeOf = (isLoaded: boolean) => (isLoaded ? success(undefined) : fail('not loaded'));

/** Loads the conversation lists and keeps them up to date. */
export class ConversationsSagas {
  static *fetchAll(): Saga {
    if (!(yield* select(auth.selectors.logged))) return;
    yield* put(actions.cropConversations(selectors.limit()));
    yield* put(actions.fetchImportantConversations());
    yield* put(actions.fetchConversations(0));
  }

  static *fetch({ payload: { skip, limit } }: Request<'fetchConversations'>): Saga<CallResult> {
    yield* put(actions.setIsFetching(true));
    try {
      const isLoaded = yield* loadPage(skip ?? undefined, limit || undefined);
      yield* delay(SPINNER_DELAY_MS);
      return outcomeOf(isLoaded);
    } finally {
      yield* put(actions.setIsFetching(false));
    }
  }

  static *fetchArchived(): Saga<CallResult> {
    return outcomeOf(yield* loadArchived());
  }

  static *fetchConversation({
    payload: { conversationId, type, extraMessagesParams },
  }: Request<'fetchConversation'>): Saga {
    if (!conversationId) return;
    if (!(yield* loadConversation(conversationId, type))) return;
    yield* put(conversation.actions.requestFetchConversation(0, conversationId, type, extraMessagesParams));
  }

  /** Reloads a conversation. Its messages are reloaded only if the conversation is open. */
  static *refreshConversation({ payload: { conversationId } }: Request<'refreshConversation'>): Saga {
    const isLoaded = yield* loadConversation(conversationId);
    const isOpen = (yield* select(conversation.selectors.conversationId)) === conversationId;
    if (isLoaded && isOpen) yield* put(conversation.actions.requestFetchConversation(0, conversationId));
  }

  static *getGroupsConversations({ payload }: Request<'getGroupsConversations'>): Saga {
    const result = yield* AuthService.getService().query(GROUP_CONVERSATIONS, payload);
    if (!result.ok) return;
    const groups = result.data.me.conversations;
    yield* put(users.actions.addUsers(groups.flatMap((group) => group.users)));
    yield* put(
      actions.getGroupsConversationsSuccess(
        groups.map((group) => ({
          ...group,
          lastMessage: { date: new Date(group.lastMessage?.date ?? group.times).getTime() },
        })),
      ),
    );
  }

  static *getConversationsDashboard(): Saga {
    const result = yield* AuthService.getService().query(CONVERSATIONS_DASHBOARD);
    if (result.ok) yield* put(actions.setConversationsDashboard(result.data.me.dashboard.conversations));
  }

  static *setHeaderFilter(): Saga {
    yield* put(actions.clearConversations());
    yield* put(actions.fetchConversations(0));
    yield* put(actions.fetchImportantConversations());
  }

  static *getReadDate({ payload: { messageId, conversationId, backEndId } }: Request<'getReadDate'>): Saga {
    const name = hasServerId({ messageId, backEndId }) ? { messageId } : { backEndId };
    const result = yield* AuthService.getService().query(READ_DATE, { conversationId, ...name });
    const [found] = result.ok ? result.data.me.conversations : [];
    const message = found?.messages[0];
    if (message)
      yield* put(
        actions.setReadDate({ read: message.read, readDate: message.readDate, userReads: found.userReads }, messageId),
      );
  }

  /** Closes the room of a conversation that is gone. Tells the user if one of their messages could not be sent. */
  static *deleteConversationSuccess({ payload: { conversationId } }: Request<'deleteConversationSuccess'>): Saga {
    const isOpen = yield* isScreenFocused(conversationId);
    const lost = Object.values(yield* select(selectors.unsentMessages)).filter(
      (message) => message.conversationId === conversationId && message.resend,
    );
    for (const { messageId } of lost) yield* put(actions.deleteMessage(conversationId, messageId));
    if (isOpen) yield* put(navigation.actions.navigate('chat'));
    if (isOpen || lost.length > 0)
      yield* put(
        app.actions.requestSetBannerConfig({
          text: lost.length > 0 ? 'message_lost' : 'conversation_gone',
          type: 'info',
        }),
      );
  }

  /** Fills the `users` slice with the members of cached conversations, so names show before the server responds. */
  static *restoreMembers(): Saga {
    const held = Object.values(yield* select(selectors.conversationsByIds));
    yield* put(users.actions.addUsers(held.flatMap((each) => each.users ?? [])));
  }

  static *onAppResume(): Saga {
    yield* put(actions.appResume());
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.fetchAllConversations, ConversationsSagas.fetchAll),
      latest(actions.fetchConversations, withRequest(LIST_REQUESTS.active, {}, ConversationsSagas.fetch)),
      latest(actions.fetchImportantConversations, loadFixedAndPinned),
      latest(
        actions.fetchArchivedConversations,
        withRequest(LIST_REQUESTS.archived, {}, ConversationsSagas.fetchArchived),
      ),
      latestBy(
        actions.fetchConversation,
        ({ payload }) => payload.conversationId,
        ConversationsSagas.fetchConversation,
      ),
      latestBy(
        actions.refreshConversation,
        ({ payload }) => payload.conversationId,
        ConversationsSagas.refreshConversation,
      ),
      latest(actions.getGroupsConversations, ConversationsSagas.getGroupsConversations),
      latest(actions.getConversationsDashboard, ConversationsSagas.getConversationsDashboard),
      latest(actions.setHeaderFilter, ConversationsSagas.setHeaderFilter),
      every(actions.getReadDate, ConversationsSagas.getReadDate),
      every(actions.deleteConversationSuccess, ConversationsSagas.deleteConversationSuccess),
      latest(app.actions.startApp, ConversationsSagas.restoreMembers),
      latest([app.actions.appResume, app.actions.startApp], ConversationsSagas.onAppResume),
    );
  }
}
