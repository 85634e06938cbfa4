export type Grant = { name: string; value: unknown };

/** The user fields that chat screens need. The `users` slice may have more for the same user. */
export type ChatUser = {
  userId: string;
  shortBio?: string | null;
  /** Whether this conversation member may read messages that were sent before they joined. */
  convWiewHistory?: boolean | null;
  userGrants?: readonly Grant[] | null;
  profile?: { firstName?: string | null; lastName?: string | null; pic?: string | null } | null;
};

/** The document, event, battle or person that a conversation or a message is about. */
export type ChatReference = {
  refId: string;
  notion?: string | null;
  type?: string | null;
  title?: string | null;
  status?: string | null;
  grants?: readonly Grant[] | null;
};

export type RichTextPart =
  | { type: 'text'; value: string }
  | { type: 'url'; value: string; template: 'HyperLinkTextTemplate' }
  | { type: 'mention'; value: string; data: { userId: string }; template: 'MentionTextTemplate' };

export type MediaType = 'image' | 'video' | 'file' | 'audio' | 'sticker';

/** An image, video, file or recording. `url` is a local URI until the message is sent. */
export type Media = {
  type?: MediaType | null;
  url?: string | null;
  uri?: string | null;
  name?: string | null;
  /** A numeric string: the size in bytes or, for a recording, the duration in milliseconds. */
  size?: string | null;
  mime?: string | null;
  dimensions?: { width: number; height: number } | null;
  /** The server URL of a file that is already uploaded while its message is still pending. */
  storedUrl?: string;
};

/** A message's attachment. Its URL and name may be nested in `payload`, so read them with `mediaOf`. */
export type MessageAttachment = Media & { payload?: Media | null };

/** A message's content. Unknown keys are kept as the sender wrote them. */
export type MessageData = {
  text?: string | null;
  /** The text, split into plain text, links and mentions. */
  richText?: readonly RichTextPart[];
  attachement?: MessageAttachment | null;
  /** The images of a message with several images, in the order in which the sender picked them. */
  attachements?: readonly MessageAttachment[] | null;
  type?: string | null;
  reference?: ChatReference | null;
  references?: readonly ChatReference[] | null;
  /** True for a system message, such as "Ann added Theo". `text` is then a translation key. */
  isLocalized?: boolean;
  userIds?: readonly (string | number)[];
  [key: string]: unknown;
};

export type MessageParent = {
  messageId?: string | null;
  /** The quoted message's `backEndId`. Set only while the reply is being sent: the server does not return it. */
  backEndId?: string | null;
  data: MessageData;
  reference?: ChatReference | null;
  user?: ChatUser | null;
};

export type ChatMessage = {
  /** The id that the server assigned. Until then, the same as `backEndId`. */
  messageId: string;
  /** The id that the sending device chose, despite the name. */
  backEndId: string | null;
  conversationId: string;
  type?: keyof typeof MessageTypes | null;
  data: MessageData;
  date: string | number;
  /** The timestamp, in milliseconds, that messages are sorted by. */
  sortDate: number;
  read?: boolean | null;
  /** 1 for a starred message. */
  priority?: number | null;
  /** The id of the message that this message replies to; -1 for a forwarded message. */
  messageParentId?: string | number | null;
  messageParent?: MessageParent | null;
  reference?: ChatReference | null;
  user?: ChatUser | null;
  isUpdated?: boolean | null;
  /** True while the user's edit of the text has not reached the server. */
  isTextUnsent?: boolean;
  /** True for a copy from the server, false for an optimistic one. */
  received: boolean;
  isSending?: boolean;
  /** True when sending failed. The room then offers to resend the message. */
  resend?: boolean;
  /** The local URI of the single attachment that is being sent. */
  path?: string | null;
  /** Set only in the media list, which shows each image of a message as a separate item. */
  attachement?: MessageAttachment;
  /** When the message was read. Loaded, like `userReads`, only for the message details screen. */
  readDate?: string | null;
  userReads?: readonly { userId: string; readDate?: string | null; messageId?: string | null }[] | null;
};

/** A conversation's last message. Its linked object, such as an event, may have only a title and a type. */
export type LastMessage = Omit<ChatMessage, 'reference'> & { reference?: Partial<ChatReference> | null };

/** A member's read receipt. */
export type UserRead = { userId: string; lastMessageRead?: string | null; messageId?: string | null };

/** A task that the user must complete in a conversation. `actions` are its steps. */
export type ConversationAction = {
  refId: string | null;
  type: string | null;
  title: string | null;
  notion: string | null;
  actions: readonly { name: string; value: string | null; done: boolean | null; required: boolean | null }[] | null;
};

export type PickedMedia = Readonly<Record<string, unknown>>;
/** The composer's unsent content. */
export type Draft = {
  draftInput?: string;
  draftPictures?: readonly PickedMedia[];
  draftFiles?: readonly PickedMedia[];
};

export type ChatConversation = {
  conversationId: string;
  type: 'MONO' | 'GROUP' | 'COMMENT' | 'ASK';
  title?: string | null;
  description?: string | null;
  pic?: string | null;
  times?: string | null;
  status?: string | null;
  /** Whether the signed-in user has archived the conversation. */
  meStatus?: 'ACTIVE' | 'ARCHIVED' | null;
  meMute?: boolean | null;
  /** 0: normal, 1: pinned by the user, 2: fixed at the top by the company. */
  mePriority?: number | string | null;
  read?: boolean | null;
  /** Ids of the newest messages, newest first. */
  lastMessagesId?: readonly string[] | null;
  /** The last message that the signed-in user has read; "0" for none. */
  lastMessageRead?: string | null;
  lastMessage?: LastMessage | null;
  reference?: ChatReference | null;
  users?: readonly ChatUser[] | null;
  actions?: readonly ConversationAction[] | null;
  userReads?: readonly UserRead[];
  /** The number of unread messages. -1 means that there are some, but their number is unknown. */
  count?: number;
  date?: string | number | null;
  /** The timestamp that the conversation lists are sorted by, newest first. */
  sortDate: number;
};

/** A filter above the conversation list, with its conversation count (`total`). */
export type ConversationDashboardEntry = {
  type: string | null;
  typeId: string;
  total?: number | null;
  notion?: string | null;
  role?: string | null;
};
export type ConversationFilter = { typeId: string; notion?: string | null; role?: string | null };

/** A group conversation that the user can pick as a recipient. */
export type ConversationGroup = Partial<Omit<ChatConversation, 'lastMessage'>> & {
  conversationId: string;
  lastMessage: { date: number };
};

/** The text and attachments sent from the composer. */
export type MessageContent = { text?: string; medias?: readonly Media[]; files?: readonly Media[] };
export type ReplyTarget = { parentId?: string | null; parentBackEndId?: string | null };

/** The content of one outgoing message. Sending a text with a video creates two messages. */
export type OutgoingContent = {
  text?: string | null;
  type?: string;
  media?: MessageAttachment;
  medias?: readonly Media[];
  /** The object that the message links to, such as a poll. */
  reference?: ChatReference;
};

export const mediaOf = (attachment: MessageAttachment): Media => attachment.payload ?? attachment;

export const MessageTypes = {
  TEXT: 'TEXT',
  ATTACHMENT: 'ATTACHMENT',
  REFERENCE: 'REFERENCE',
  SUMMARY: 'SUMMARY',
  NOTIFICATION: 'NOTIFICATION',
} as const;
