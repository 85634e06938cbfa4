import * as me from '@/features/people/data/me';
import * as users from '@/features/people/data/users';
import { delay, put, select, take } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import * as conversation from './conversation';
import { mediaRequest } from './conversationMedia';
import * as conversations from './conversations';
import { isBeingRead } from './isBeingRead';
import { nameOf } from './messageChanges';
import { getMessage } from './messageMap';
import { ARCHIVE_READ_MESSAGE, GET_ATTACHEMENTS, READ_MESSAGE } from './messages.graphql';
import type { ChatMessage } from './types';
import { toMessage } from './wire';

const { actions, selectors } = conversations;
type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** Milliseconds from a read mark until the conversation's notifications are taken back. */
const ARCHIVE_DELAY = 3000;

/** Read marks, and the older pages of the media viewer. */
export class MessagesSagas {
  /** The last message that the back end was told of, by user and conversation: the room asks more often than something is new. */
  private static readonly marked = new Map<string, string>();

  /** Marks the newest message of the conversation in the room as read. An archived conversation gets no mark. */
  static *requestReadMessage({ payload: { conversationId, forceRead } }: Request<'requestReadMessage'>): Saga {
    const newest = yield* select(selectors.newestReadable, conversationId);
    if (
      !newest ||
      !(yield* isBeingRead(conversationId)) ||
      !(yield* select(selectors.conversationById, conversationId))
    )
      return;
    // No further than that: one that has come since may still wait for those before it, and stays unread.
    yield* put(actions.readMessage(conversationId, newest.messageId));
    if (forceRead || !newest.read) yield* MessagesSagas.tellRead(newest);
  }

  /** Tells the back end once, also what was read without a network, and a little later takes the notifications back. */
  private static *tellRead(message: ChatMessage): Saga {
    const { conversationId, messageId } = message;
    const { marked } = MessagesSagas;
    const key = `${yield* select(me.selectors.userId)} ${conversationId}`;
    const isLast = () => marked.get(key) === messageId;
    if (isLast()) return;
    marked.set(key, messageId);
    let isTold = false;
    try {
      while (isLast() && !isTold) {
        if (!(yield* select(network.selectors.isConnected))) yield* take(network.actions.networkIsOnline);
        const result = yield* AuthService.getService().mutate(READ_MESSAGE, { conversationId, ...nameOf(message) });
        isTold = result.ok;
        if (!isTold && (yield* select(network.selectors.isConnected))) return;
      }
    } finally {
      if (!isTold && isLast()) marked.delete(key);
    }
    yield* delay(ARCHIVE_DELAY);
    if (isLast()) yield* MessagesSagas.archiveRead(conversationId);
  }

  /** What came while the app was away is seen now. */
  static *onAppResume(): Saga {
    const openId = yield* select(conversation.selectors.conversationId);
    if (openId) yield* put(actions.requestReadMessage(openId, true));
  }

  static *archiveRead(conversationId: string): Saga {
    yield* AuthService.getService().mutate(ARCHIVE_READ_MESSAGE, { conversationId });
  }

  static *requestArchiveRead({ payload: { conversationId } }: Request<'requestArchiveRead'>): Saga {
    if (yield* select(selectors.conversationById, conversationId)) yield* MessagesSagas.archiveRead(conversationId);
  }

  /** Pictures, films, files and recordings: the newest ones or, with the oldest that is shown, some that are not held yet. */
  static fetchAttachementsMessages = withRequest(
    ({ payload }: Request<'fetchAttachementsMessages'>) => mediaRequest(payload.conversationId),
    {},
    function* ({ payload: { conversationId, messageId } }: Request<'fetchAttachementsMessages'>) {
      const held = yield* select(selectors.messages);
      let before = messageId ? yield* select(selectors.mediaFrom, conversationId) : undefined;
      // A search may have brought older ones: what lies between is not held, and what follows perhaps is.
      while (before !== null) {
        const bound = before?.backEndId ? { backEndId: before.backEndId } : { messageId: before?.messageId };
        const result = yield* AuthService.getService().query(GET_ATTACHEMENTS, { conversationId, ...bound });
        const [found] = result.ok ? result.data.me.conversations : [];
        if (!found) return result;
        const messages = found.messages.map((each) => toMessage(each, found.users));
        const ids = messages.map((each) => each.messageId);
        yield* put(actions.mediaLoaded(conversationId, messages, before));
        yield* put(conversation.actions.setMessagesRead(found.userReads, conversationId, ids));
        yield* put(users.actions.addUsers(found.users));
        if (!messageId || !ids.every((id) => getMessage(held, id))) return result;
        const oldest = messages.at(-1) ?? null;
        // A client id that two messages share can lead back to the same page.
        if (oldest && before && oldest.sortDate >= before.sortDate) return result;
        before = oldest;
      }
      return undefined;
    },
  );

  static *loop(): Saga {
    yield* watch(
      every(actions.requestReadMessage, MessagesSagas.requestReadMessage),
      every(app.actions.appResume, MessagesSagas.onAppResume),
      every(actions.requestArchiveRead, MessagesSagas.requestArchiveRead),
      every(actions.fetchAttachementsMessages, MessagesSagas.fetchAttachementsMessages),
    );
  }
}
