import * as users from '@/features/people/data/users';
import type { CallResult } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { receivedLength } from '@/src/services/normalizeResponse';
import * as navigation from '@/src/state/navigation';
import { whenOnline } from '@/src/state/whenOnline';
import * as conversations from './conversations';
import { SEARCH_MESSAGES } from './conversations.graphql';
import { SEARCH_PAGE_SIZE, SEARCH_REQUEST } from './messageSearch';
import { hasServerId } from './rooms';
import { toMessage } from './wire';

const { actions, selectors } = conversations;
type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** Searches messages, and opens a conversation at a given message. */
export class FiltersSagas {
  static *requestSearchMessages({
    payload: { search, skip, conversationId },
  }: Request<'requestSearchMessages'>): Saga<CallResult> {
    const conversationIds = conversationId ? [conversationId] : undefined;
    const result = yield* whenOnline(() =>
      AuthService.getService().mutate(SEARCH_MESSAGES, { search, skip, limit: SEARCH_PAGE_SIZE, conversationIds }),
    );
    const found = result.ok ? result.data.me.searchMessages : [];
    if (found.length > 0) {
      yield* put(users.actions.addUsers(found.flatMap(({ user }) => user ?? [])));
      const known = Object.values(yield* select(users.selectors.byId));
      yield* put(
        actions.addMessages(
          conversationId,
          found.map((message) => toMessage(message, known)),
        ),
      );
    }
    if (result.ok) yield* put(actions.searchAnswered(search, conversationId));
    yield* put(actions.setLoadingSearch(receivedLength(found) < SEARCH_PAGE_SIZE ? -1 : false));
    return result;
  }

  static *requestGoToMessage({ payload: { messageId, conversationId, params } }: Request<'requestGoToMessage'>): Saga {
    const shown = yield* select(selectors.conversationMessagesIds, conversationId);
    if (!(yield* select(selectors.conversationById, conversationId)) || !shown.includes(messageId)) {
      const held = yield* select(selectors.messageById, messageId);
      const extraMessagesParams =
        held && !hasServerId(held)
          ? { backEndId: messageId, messagesAroundBackEndId: true }
          : { messageId, messagesAround: true };
      yield* put(actions.fetchConversation({ conversationId, extraMessagesParams }));
    }
    yield* put(navigation.actions.navigate('conversationRoom', { conversationId, messageId, ...params }));
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestSearchMessages, withRequest(SEARCH_REQUEST, {}, FiltersSagas.requestSearchMessages)),
      latest(actions.requestGoToMessage, FiltersSagas.requestGoToMessage),
    );
  }
}
