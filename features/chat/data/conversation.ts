import { action, createReducer } from '@/src/core/slice';
import type { VariablesOf } from '@/src/services/graphql';
import { newClientId } from './clientIds';
import type { CREATE_GROUP_CONVERSATION } from './conversation.graphql';
import type {
  ChatConversation,
  ChatMessage,
  ChatReference,
  ChatUser,
  Media,
  MessageAttachment,
  MessageContent,
  OutgoingContent,
  ReplyTarget,
  UserRead,
} from './types';

/** A read receipt: a member and the last message they have read. */
export type ReadMark = UserRead & Partial<ChatUser>;

/** The state of the open room, and the read receipts of all conversations. */
export type ConversationState = {
  /** The open conversation's id; "-1" while its screen is closing. */
  conversationId: string | null;
  /** Id of the conversation in which the user has scrolled up, so that the newest message is off screen. */
  readingBackIn: string | null;
  /** Whether messages are loading, including the pauses before retries. */
  loadingMessages: boolean;
  /** True while a group's new title, description or image is being saved. */
  isSaving: boolean;
  /** Read receipts by conversation id, in order of arrival. */
  readMarks: Readonly<Record<string, readonly ReadMark[]>>;
};

export const initialState: ConversationState = {
  conversationId: null,
  readingBackIn: null,
  loadingMessages: false,
  isSaving: false,
  readMarks: {},
};

type GroupOptions = Omit<VariablesOf<typeof CREATE_GROUP_CONVERSATION>, 'userIds'>;
/** Extra query variables. `{ messageId, messagesAround: true }` loads the messages around that message. */
export type PageParams = {
  messageId?: string;
  backEndId?: string;
  messagesAround?: boolean;
  messagesAroundBackEndId?: boolean;
};
/** A new message to show optimistically. */
export type PendingMessage = ReplyTarget & { conversationId: string; backEndId: string; content: OutgoingContent };
/** An entry in a conversation's send queue. The content to send is in the store's pending message. */
export type Queued = { conversationId: string; backEndId: string } & (
  | {
      kind: 'post';
      /** True if an earlier attempt may have delivered the message. */
      isRepeat?: boolean;
    }
  | { kind: 'edit' }
  | { kind: 'delete'; messageId?: string }
);
/** The editable fields of a group. Null clears a field. */
type Profile = { title?: string | null; description?: string | null; pic?: string | null };
type Replying = [parentId?: string | null, parentBackEndId?: string | null, backEndId?: string];

const byId = (conversationId: string) => ({ conversationId });

export const actions = {
  requestCreateMonoConversation: action('create mono conversation', (userId: string) => ({ userId })),
  /** The user closed the screen of a new conversation before the server had created it. */
  leaveNewConversation: action('leave new conversation', (userIds: readonly string[]) => ({ userIds })),
  requestCreateGroupConversation: action(
    'create group conversation',
    (userIds: readonly string[], filters: GroupOptions = {}) => ({ userIds, filters }),
  ),
  requestCreateGroupConversationSuccess: action('create group conversation success', byId),
  requestCreateGroupConversationFail: action('create group conversation fail'),
  setConversationId: action('set open conversation', (conversationId: string | null) => ({ conversationId })),
  /** Whether the user has scrolled up, away from the newest message. New messages then stay unread. */
  setReadingBack: action('set reading back', (conversationId: string, isReadingBack: boolean) => ({
    conversationId,
    isReadingBack,
  })),
  /** Loads the newest messages. If `skip` is above 0, loads the page before the oldest loaded message instead. */
  requestFetchConversation: action(
    'fetch messages',
    (
      skip?: number | null,
      conversationId?: string | null,
      type?: ChatConversation['type'] | null,
      params: PageParams = {},
      extended: boolean = false,
    ) => ({
      skip,
      conversationId,
      type,
      params,
      extended,
    }),
  ),
  clearConversation: action('clear open conversation'),
  postSendMessage: action(
    'send a message',
    (conversationId: string, content: MessageContent, additionalParams: ReplyTarget & { backEndId?: string } = {}) => ({
      conversationId,
      content,
      additionalParams,
    }),
  ),
  /** Queues a new message, edit or deletion. A conversation's messages and edits are sent in order. */
  enqueueMessage: action('enqueue message', (queued: Queued) => queued),
  /** Unused. */
  addMessageBeforePost: action('show a message before it is sent', (message: PendingMessage) => message),
  /** Posts one file. `addMessagePreview` is false if the room already shows the pending message with this `backEndId`. */
  postAttachement: action(
    'post attachment',
    (
      conversationId: string,
      file: Media,
      ...[parentId, parentBackEndId, backEndId = newClientId(), addMessagePreview = true]: [
        ...Replying,
        addMessagePreview?: boolean,
      ]
    ) => ({
      conversationId,
      file,
      parentId,
      parentBackEndId,
      backEndId,
      addMessagePreview,
    }),
  ),
  /** Sends a message that links to an object, such as a poll. */
  sendReference: action('send reference', (conversationId: string, reference: ChatReference) => ({
    conversationId,
    reference,
  })),
  /** Sends a voice message. `time` is its duration in milliseconds. */
  postRecordedAudio: action(
    'post recording',
    (
      conversationId: string,
      path: string,
      name: string,
      time: number,
      ...[parentId, parentBackEndId, backEndId = newClientId()]: Replying
    ) => ({
      conversationId,
      audio: { path, name, time },
      parentId,
      parentBackEndId,
      backEndId,
    }),
  ),
  updateMessageText: action('edit message', (conversationId: string, messageId: string, newMessage: string) => ({
    conversationId,
    messageId,
    newMessage,
  })),
  resendMessage: action('resend message', (message: ChatMessage) => ({ message })),
  deleteMessage: action('delete message', (conversationId: string, messageId: string) => ({
    conversationId,
    messageId,
  })),
  deleteMultiMessages: action('delete several messages', (messagesIds: readonly string[], conversationId: string) => ({
    messagesIds,
    conversationId,
  })),
  requestLoadActions: action('load conversation actions', (conversationId?: string) => ({ conversationId })),
  setMessagesRead: action(
    'set how far members have read',
    (users: readonly ReadMark[] | null | undefined, conversationId: string, messagesIds: readonly string[]) => ({
      users,
      conversationId,
      messagesIds,
    }),
  ),
  /** Records how far a member has read. Ignores messages that are not in `messagesIds`, unless `override` is true. */
  updateMessageRead: action(
    'update how far a member has read in the room',
    (
      user: ReadMark,
      conversationId?: string | null,
      messagesIds?: readonly string[] | null,
      override: boolean = false,
    ) => ({
      user,
      conversationId,
      messagesIds,
      override,
    }),
  ),
  /** Sends an image that was edited in the full-screen viewer. */
  sendDirectMedia: action('send edited picture', (convId: string, url: string, attachementInfo: MessageAttachment) => ({
    convId,
    url,
    attachementInfo,
    backEndId: newClientId(),
  })),
  /** Forwards messages to conversations, and to the one-to-one conversation with each of `userIds`. */
  requestTransferMessage: action(
    'transfer messages',
    (
      messageIds: readonly string[] | undefined,
      backEndIds: readonly string[] | undefined,
      conversationId: string,
      conversationTargetIds: readonly string[],
      userIds: readonly string[] = [],
    ) => ({
      messageIds,
      backEndIds,
      conversationId,
      conversationTargetIds,
      userIds,
    }),
  ),
  requestUploadPicture: action('change conversation picture', (conversationId: string) => ({ conversationId })),
  requestUpdateGroupConversation: action('save conversation', (conversationId: string, params: Profile = {}) => ({
    conversationId,
    params,
  })),
  requestUpdateGroupConversationSuccess: action('save conversation success'),
  requestUpdateGroupConversationFail: action('save conversation fail'),
  conversationAddUsers: action(
    'add members to conversation',
    (conversationId: string, userIds: readonly string[], showHistory: boolean) => ({
      conversationId,
      userIds,
      showHistory,
    }),
  ),
  conversationRemoveUsers: action(
    'remove members from conversation',
    (conversationId: string, userIds: readonly string[]) => ({ conversationId, userIds }),
  ),
  leaveConversation: action('leave conversation', byId),
  setArchiveStatus: action('archive conversation', (conversationId: string, status: boolean) => ({
    conversationId,
    status,
  })),
  setPriorityStatus: action('pin conversation', (conversationId: string, value: number) => ({ conversationId, value })),
  setMuteStatus: action('mute conversation', (conversationId: string, status: boolean) => ({ conversationId, status })),
  deleteConversation: action('delete conversation', byId),
  requestShareMedia: action(
    'share media',
    (
      userIds: readonly string[],
      conversationsIds: readonly string[],
      attachement: MessageAttachment,
      options?: { enableRotation?: boolean },
    ) => ({
      userIds,
      conversationsIds,
      attachement,
      options,
    }),
  ),
  setLoadingMessages: action('set loading messages', (value: boolean) => ({ value })),
  reportMessage: action('report message', (messageId: string) => ({ messageId })),
  /** Unused. */
  setMessagePriority: action('star message', (messageId: string, backEndId: string | null, priority: number) => ({
    messageId,
    backEndId,
    priority,
  })),
  setUserTyping: action('set user typing', (conversationId: string, value: boolean) => ({ conversationId, value })),
};

/** Records how far members have read. A stale response cannot move a member's read position backwards. */
function mark(state: ConversationState, conversationId: string, users: readonly ReadMark[]): ConversationState {
  const held = new Map((state.readMarks[conversationId] ?? []).map((user) => [user.userId, user]));
  const updates = users.filter(
    ({ userId, lastMessageRead }) => !(Number(held.get(userId)?.lastMessageRead) > Number(lastMessageRead)),
  );
  if (updates.length === 0) return state;
  for (const { userId } of updates) held.delete(userId);
  return { ...state, readMarks: { ...state.readMarks, [conversationId]: [...held.values(), ...updates] } };
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.setConversationId, (state, { conversationId }) => ({ ...state, conversationId }));
  on(actions.setReadingBack, (state, { conversationId, isReadingBack }) => {
    if (isReadingBack) return { ...state, readingBackIn: conversationId };
    return state.readingBackIn === conversationId ? { ...state, readingBackIn: null } : state;
  });
  on(actions.clearConversation, ({ readMarks }) => ({ ...initialState, readMarks }));
  on(actions.setLoadingMessages, (state, { value }) => ({ ...state, loadingMessages: value }));
  on(actions.requestUpdateGroupConversation, (state) => ({ ...state, isSaving: true }));
  on(actions.requestUpdateGroupConversationSuccess, (state) => ({ ...state, isSaving: false }));
  on(actions.requestUpdateGroupConversationFail, (state) => ({ ...state, isSaving: false }));
  on(actions.setMessagesRead, (state, { users, conversationId, messagesIds }) =>
    mark(
      state,
      conversationId,
      (users ?? []).filter(({ lastMessageRead }) => lastMessageRead && messagesIds.includes(String(lastMessageRead))),
    ),
  );
  on(actions.updateMessageRead, (state, { user, conversationId = state.conversationId, messagesIds, override }) => {
    const isKnown = override || messagesIds?.includes(String(user?.lastMessageRead));
    return user?.lastMessageRead && conversationId && isKnown ? mark(state, conversationId, [user]) : state;
  });
});

type Root = { conversation: ConversationState };

export const selectors = {
  conversationId: (state: Root) => state.conversation.conversationId,
  readingBackIn: (state: Root) => state.conversation.readingBackIn,
  loadingMessages: (state: Root) => state.conversation.loadingMessages,
  skip: () => 0,
  /** Messages per page. */
  limit: () => 26,
  isSaving: (state: Root) => state.conversation.isSaving,
};

const NO_USERS: readonly ReadMark[] = [];

/** Selects the members whose last read message is `messageId`. Memoized: create one selector per message row. */
export function createMessageReadSelector() {
  let last = NO_USERS;
  return (state: Root, messageId: string, excludedUserId?: string | null): readonly ReadMark[] => {
    const marks = state.conversation.readMarks[state.conversation.conversationId ?? ''] ?? NO_USERS;
    const readers = marks.filter(
      (user) => String(user.lastMessageRead) === messageId && user.userId !== excludedUserId,
    );
    if (readers.length !== last.length || readers.some((reader, index) => reader !== last[index])) last = readers;
    return last;
  };
}
