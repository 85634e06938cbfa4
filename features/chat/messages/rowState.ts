import { createIsTypingSelector, selectors } from '../data/conversations';
import * as conversation from '../data/conversation';
import { type ChatMessage, type ChatUser, mediaOf, MessageTypes } from '../data/types';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { shouldShowDate } from '@/src/core/dates';
import { compareObjects } from '@/src/core/objects';
import * as appConfig from '@/src/state/appConfig';

/** Consecutive messages by one author within this time are grouped under one header. */
const GROUPING_WINDOW_MS = 120_000;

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
  /** The id of the previous message, shown above this one; -1 if there is none. */
  lastMessageId?: string | number | null;
  /** The previous message itself. Can be passed instead of `lastMessageId`. */
  lastMessage?: ChatMessage | null;
  /** The newest message of the conversation; its row shows who is typing. */
  latestMessageId?: string | null;
  /** Where to find messages, by default the `conversations` slice. The chat with the question assistant has its own. */
  messageSelector?: { messageById: MessageLookup };
  /** Overrides the message's author (`message.user`). */
  user?: ChatUser | null;
};

/** Whether a message is shown without an author: system messages and battle updates. */
const isSystemLike = (message: ChatMessage | undefined | null) =>
  message?.type === MessageTypes.NOTIFICATION ||
  (message?.reference?.notion === 'BattleInstance' && Boolean(message.data.text));

/** How a message is grouped with the previous one: day separator, header and spacing. */
function groupingOf(message: ChatMessage, previous: ChatMessage | null | undefined, author = message.user) {
  const isSameAuthor = previous?.user?.userId !== undefined && previous.user.userId === author?.userId;
  const follows = isSameAuthor && !isSystemLike(previous);
  const isLater = message.sortDate - (previous?.sortDate ?? 0) > GROUPING_WINDOW_MS;
  return {
    startsDay: shouldShowDate(message.sortDate, previous?.sortDate),
    isOldest: !previous?.messageId,
    hasHead: message.type !== MessageTypes.NOTIFICATION && (!follows || isLater),
    isClose: follows || isSystemLike(message),
  };
}

/** Whether any of a message's attachments is uploading. */
function isUploading(state: Root, { data }: ChatMessage): boolean {
  const progress = (address: string | null | undefined) =>
    address ? fileTransfer.selectors.uploadingMedia(state, address) : undefined;
  if (data.attachements)
    return data.attachements.map(mediaOf).some(({ url, uri }) => progress(url ?? uri) !== undefined);
  const { url, uri } = data.attachement ? mediaOf(data.attachement) : {};
  return Boolean(progress(url ?? uri));
}

/** Creates a selector for one row. Keep it cheap: it runs for every mounted row on each store update. */
export function createRowSelector() {
  const selectReaders = conversation.createMessageReadSelector();
  const selectTyping = createIsTypingSelector();
  let found: ChatMessage | undefined;
  let shown: ChatMessage | undefined;
  let author: ChatUser | null | undefined;
  let grouping: (ReturnType<typeof groupingOf> & { of: readonly unknown[] }) | undefined;
  return (
    state: Root,
    { messageId, lastMessageId, lastMessage, latestMessageId, messageSelector, user }: RowInputs,
  ) => {
    const { messageById } = messageSelector ?? selectors;
    const held = messageById(state, messageId);
    // A deleted message is not found any more: keep returning the last version until the list removes the row.
    if (held && held !== found) {
      found = held;
      // A reload creates new objects even for unchanged messages. Ignore them, to avoid a re-render.
      if (!compareObjects(shown, held)) shown = held;
    }
    if (!shown) return undefined;
    const message = shown;
    if (!author?.userId) author = user ?? message.user;

    const hasPrevious = lastMessageId !== undefined && lastMessageId !== null && lastMessageId !== -1;
    const previous = hasPrevious ? messageById(state, lastMessageId) : lastMessage;
    if (!grouping || grouping.of[0] !== message || grouping.of[1] !== previous)
      grouping = { ...groupingOf(message, previous, author), of: [message, previous] };
    const { startsDay, isOldest, hasHead, isClose } = grouping;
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
