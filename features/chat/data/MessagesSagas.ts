import * as me from '@/features/people/data/me';
import * as users from '@/features/people/data/users';
import { delay, put, select } from '@/src/core/tasks/effects';
import { every, latestBy, type Steps, watch } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import * as conversation from './conversation';
import * as conversations from './conversations';
import { ARCHIVE_READ_MESSAGE, GET_ATTACHEMENTS, READ_MESSAGE } from './messages.graphql';
import { toMessage } from './wire';

const { actions, selectors } = conversations;
type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** Milliseconds from a read mark until the conversation's notifications are taken back. */
const ARCHIVE_DELAY = 3000;

/** Read marks, and the older pages of the media viewer. */
export class MessagesSagas {
  /** The last mark that the back end has taken, by user and conversation: the room asks more often than something is new. */
  private static readonly marked = new Map<string, string>();

  /** Marks the newest message of the open conversation as read. An archived conversation gets no mark. */
  static *requestReadMessage({ payload: { conversationId, forceRead } }: Request<'requestReadMessage'>): Steps {
    const isOpen = (yield* select(selectors.activeConversationId)) === conversationId;
    const newest = yield* select(selectors.newestReceived, conversationId);
    if (!isOpen || !newest || !(yield* select(selectors.conversationById, conversationId))) return;
    if (!forceRead && newest.read) {
      yield* put(actions.updateConversationCount(conversationId));
      return;
    }
    const key = `${yield* select(me.selectors.userId)} ${conversationId}`;
    const { messageId, backEndId } = newest;
    yield* put(actions.readMessage(conversationId, messageId));
    if (MessagesSagas.marked.get(key) === messageId) return;
    const result = yield* AuthService.getService().mutate(READ_MESSAGE, { conversationId, messageId, backEndId });
    if (result.ok) MessagesSagas.marked.set(key, messageId);
    yield* delay(ARCHIVE_DELAY);
    yield* MessagesSagas.archiveRead(conversationId);
  }

  static *archiveRead(conversationId: string): Steps {
    yield* AuthService.getService().mutate(ARCHIVE_READ_MESSAGE, { conversationId });
  }

  static *requestArchiveRead({ payload: { conversationId } }: Request<'requestArchiveRead'>): Steps {
    if (yield* select(selectors.conversationById, conversationId)) yield* MessagesSagas.archiveRead(conversationId);
  }

  /** `messageId` may name one picture of a gallery. */
  static *fetchAttachementsMessages({ payload: { conversationId, messageId } }: Request<'fetchAttachementsMessages'>): Steps {
    const message = yield* select(selectors.messageById, messageId.replace(/_index.*$/s, ''));
    if (!message) return;
    const result = yield* AuthService.getService().query(GET_ATTACHEMENTS, { conversationId, backEndId: message.backEndId });
    const [found] = result.ok ? result.data.me.conversations : [];
    if (!found) return;
    const messages = found.messages.map((each) => toMessage(each, found.users));
    const ids = messages.map((each) => each.messageId);
    yield* put(actions.addMessages(conversationId, messages));
    yield* put(conversation.actions.setMessagesRead(found.userReads, conversationId, ids));
    yield* put(users.actions.addUsers(found.users));
  }

  static *loop(): Steps {
    yield* watch(
      latestBy(actions.requestReadMessage, ({ payload }) => payload.conversationId, MessagesSagas.requestReadMessage),
      every(actions.requestArchiveRead, MessagesSagas.requestArchiveRead),
      every(actions.fetchAttachementsMessages, MessagesSagas.fetchAttachementsMessages),
    );
  }
}
