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
import { messageIdsOf } from './messageChanges';
import { getMessage } from './messageMap';
import { ARCHIVE_READ_MESSAGE, GET_ATTACHEMENTS, READ_MESSAGE } from './messages.graphql';
import type { ChatMessage } from './types';
import { toMessage } from './wire';

const { actions, selectors } = conversations;
type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** A conversation's notifications are archived this long after the read receipt was sent. */
const ARCHIVE_DELAY_MS = 3000;

/** Sends read receipts, and loads the attachments of a conversation. */
export class MessagesSagas {
  /** The last message id reported as read, by user and conversation. Prevents duplicate read receipts. */
  private static readonly marked = new Map<string, string>();

  /** Marks the newest message in the open room as read. Does nothing for an archived conversation. */
  static *requestReadMessage({ payload: { conversationId, forceRead } }: Request<'requestReadMessage'>): Saga {
    const newest = yield* select(selectors.newestReadable, conversationId);
    if (
      !newest ||
      !(yield* isBeingRead(conversationId)) ||
      !(yield* select(selectors.conversationById, conversationId))
    )
      return;
    // `newest` is the newest message that the room shows. Newer messages that are still hidden stay unread.
    yield* put(actions.readMessage(conversationId, newest.messageId));
    if (forceRead || !newest.read) yield* MessagesSagas.sendReadReceipt(newest);
  }

  /** Sends a read receipt, once the device is online. Then archives the conversation's notifications. */
  private static *sendReadReceipt(message: ChatMessage): Saga {
    const { conversationId, messageId } = message;
    const { marked } = MessagesSagas;
    const key = `${yield* select(me.selectors.userId)} ${conversationId}`;
    const isLast = () => marked.get(key) === messageId;
    if (isLast()) return;
    marked.set(key, messageId);
    let isSent = false;
    try {
      while (isLast() && !isSent) {
        if (!(yield* select(network.selectors.isConnected))) yield* take(network.actions.networkIsOnline);
        const result = yield* AuthService.getService().mutate(
          READ_MESSAGE,
          { conversationId, ...messageIdsOf(message) },
          { isQuiet: true },
        );
        isSent = result.ok;
        if (!isSent && (yield* select(network.selectors.isConnected))) return;
      }
    } finally {
      if (!isSent && isLast()) marked.delete(key);
    }
    yield* delay(ARCHIVE_DELAY_MS);
    // This does nothing if the user has left the conversation meanwhile.
    if (isLast()) yield* put(actions.requestArchiveRead(conversationId));
  }

  /** When the app resumes, marks the open room's new messages as read, because they are now visible. */
  static *onAppResume(): Saga {
    const openId = yield* select(conversation.selectors.conversationId);
    if (openId) yield* put(actions.requestReadMessage(openId, true));
  }

  static *archiveRead(conversationId: string): Saga {
    yield* AuthService.getService().mutate(ARCHIVE_READ_MESSAGE, { conversationId }, { isQuiet: true });
  }

  static *requestArchiveRead({ payload: { conversationId } }: Request<'requestArchiveRead'>): Saga {
    if (yield* select(selectors.conversationById, conversationId)) yield* MessagesSagas.archiveRead(conversationId);
  }

  /** Loads messages that have attachments: the newest or, with `messageId`, the next older ones. */
  static fetchAttachementsMessages = withRequest(
    ({ payload }: Request<'fetchAttachementsMessages'>) => mediaRequest(payload.conversationId),
    {},
    function* ({ payload: { conversationId, messageId } }: Request<'fetchAttachementsMessages'>) {
      const held = yield* select(selectors.messages);
      let before = messageId ? yield* select(selectors.mediaFrom, conversationId) : undefined;
      // Load another page if all attachments of a page were already cached.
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
        // Stop if this page is not older than the previous page. Otherwise, the loop could run forever.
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
