import { createIsTypingSelector, selectors } from '../data/conversations';
import * as conversation from '../data/conversation';
import { type ChatMessage, type ChatUser, mediaOf, MessageTypes } from '../data/types';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { shouldShowDate } from '@/src/core/dates';
import { compareObjects } from '@/src/core/objects';
import * as appConfig from '@/src/state/appConfig';

/** Messages of one person that follow each other within this time stand together under one head. */
const TOGETHER = 120_000;

const NOBODY: readonly string[] = [];

export type MessageLookup = typeof selectors.messageById;
type Root = Parameters<MessageLookup>[0] &
  Parameters<typeof me.selectors.userId>[0] &
  Parameters<typeof meProfile.selectors.profile>[0] &
  Parameters<typeof appConfig.selectors.appConfig>[0] &
  Parameters<typeof fileTransfer.selectors.uploadingMedia>[0] &
  Parameters<ReturnType<typeof conversation.createMessageReadSelector>>[0];

export type RowInputs = {
  messageId: string;
  /** The message before this one: its id, or -1 for none. */
  lastMessageId?: string | number | null;
  /** The same as a record, where the caller holds the messages itself. */
  lastMessage?: ChatMessage | null;
  /** The newest message of the conversation; its row shows who is typing. */
  latestMessageId?: string | null;
  /** Finds messages that live in another place than the conversations. */
  messageSelector?: { messageById: MessageLookup };
  /** The author, when the message itself does not tell. */
  user?: ChatUser | null;
};

/** Lines without an author beside them: the system's own, and news of a battle. */
const isSystemLike = (message: ChatMessage | undefined | null) =>
  message?.type === MessageTypes.NOTIFICATION ||
  (message?.reference?.notion === 'BattleInstance' && Boolean(message.data.text));

/** How a message stands to the one before it. */
function placeAfter(message: ChatMessage, previous: ChatMessage | null | undefined, author = message.user) {
  const isSameAuthor = previous?.user?.userId !== undefined && previous.user.userId === author?.userId;
  const follows = isSameAuthor && !isSystemLike(previous);
  const isLater = message.sortDate - (previous?.sortDate ?? 0) > TOGETHER;
  return {
    startsDay: shouldShowDate(message.sortDate, previous?.sortDate),
    isOldest: !previous?.messageId,
    hasHead: message.type !== MessageTypes.NOTIFICATION && (!follows || isLater),
    isClose: follows || isSystemLike(message),
  };
}

/** One medium counts as on its way once a part of it is sent; those of a gallery as soon as one has begun. */
function isUploading(state: Root, { data }: ChatMessage): boolean {
  const progress = (address: string | null | undefined) =>
    address ? fileTransfer.selectors.uploadingMedia(state, address) : undefined;
  if (data.attachements)
    return data.attachements.map(mediaOf).some(({ url, uri }) => progress(url ?? uri) !== undefined);
  const { url, uri } = data.attachement ? mediaOf(data.attachement) : {};
  return Boolean(progress(url ?? uri));
}

/**
 * Reads everything that one row shows, in one go and without what it does not show of the message before. Every row on
 * screen runs it at every change of the store. Use one for each row.
 */
export function createRowSelector() {
  const selectReaders = conversation.createMessageReadSelector();
  const selectTyping = createIsTypingSelector();
  let found: ChatMessage | undefined;
  let shown: ChatMessage | undefined;
  let author: ChatUser | null | undefined;
  let place: (ReturnType<typeof placeAfter> & { of: readonly unknown[] }) | undefined;
  return (
    state: Root,
    { messageId, lastMessageId, lastMessage, latestMessageId, messageSelector, user }: RowInputs,
  ) => {
    const { messageById } = messageSelector ?? selectors;
    const held = messageById(state, messageId);
    // A message that is gone stays until the list has dropped its row.
    if (held && held !== found) {
      found = held;
      // A page that is loaded again brings the same message as a new record.
      if (!compareObjects(shown, held)) shown = held;
    }
    if (!shown) return undefined;
    const message = shown;
    if (!author?.userId) author = user ?? message.user;

    const hasPrevious = lastMessageId !== undefined && lastMessageId !== null && lastMessageId !== -1;
    const previous = hasPrevious ? messageById(state, lastMessageId) : lastMessage;
    if (!place || place.of[0] !== message || place.of[1] !== previous)
      place = { ...placeAfter(message, previous, author), of: [message, previous] };
    const { startsDay, isOldest, hasHead, isClose } = place;
    const myId = me.selectors.userId(state);
    const isLatest = Boolean(latestMessageId) && latestMessageId === message.messageId;
    return {
      message,
      author,
      isOwner: Boolean(author) && author!.userId === myId,
      isLatest,
      readers: selectReaders(state, messageId, myId),
      typing: isLatest ? selectTyping(state, message.conversationId) : NOBODY,
      startsDay,
      isOldest,
      hasHead,
      isClose,
      isAlone: isSystemLike(message),
      canResend: Boolean(message.resend) && !isUploading(state, message),
      firstName: meProfile.selectors.profile(state).firstName,
      config: appConfig.selectors.appConfig(state),
    };
  };
}

export type RowState = NonNullable<ReturnType<ReturnType<typeof createRowSelector>>>;
