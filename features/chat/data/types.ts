/** The messenger's own records, as the store holds them and screens read them. */

export type Grant = { name: string; value: unknown };

/** What a person's row needs; the `users` slice may know more. */
export type ChatUser = {
  userId: string;
  shortBio?: string | null;
  /** In a conversation's members: whether they may read what was written before they joined. */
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

/** One picture, video, file or recording. `url` is the local address until it is uploaded. */
export type Media = {
  type?: MediaType | null;
  url?: string | null;
  uri?: string | null;
  name?: string | null;
  /** As text: bytes, or the length of a recording in milliseconds. */
  size?: string | null;
  mime?: string | null;
  dimensions?: { width: number; height: number } | null;
  /** Where the back end has it already, while the rest of its message is still on the way. */
  storedUrl?: string;
};

/** The media stands in `payload`, or its fields stand directly in the attachment: read it with `mediaOf`. */
export type MessageAttachment = Media & { payload?: Media | null };

/** What a message says. Other keys are kept as the sender wrote them. */
export type MessageData = {
  text?: string | null;
  /** The text cut into plain parts, links and mentions. */
  richText?: readonly RichTextPart[];
  attachement?: MessageAttachment | null;
  /** A gallery, in the order picked; `type` is the type of its items. */
  attachements?: readonly MessageAttachment[] | null;
  type?: string | null;
  reference?: ChatReference | null;
  references?: readonly ChatReference[] | null;
  /** A system line: `text` is a translation key, `userIds` the people it names. */
  isLocalized?: boolean;
  userIds?: readonly (string | number)[];
  [key: string]: unknown;
};

export type MessageParent = {
  messageId?: string | null;
  /** Only in a reply that was written on this device and is still pending. */
  backEndId?: string | null;
  data: MessageData;
  reference?: ChatReference | null;
  user?: ChatUser | null;
};

/**
 * A message has two ids: the back end's `messageId` and the `backEndId` that the sending device chose. Until the back
 * end has answered, both are the device's.
 */
export type ChatMessage = {
  messageId: string;
  backEndId: string | null;
  conversationId: string;
  type?: keyof typeof MessageTypes | null;
  data: MessageData;
  date: string | number;
  /** `date` in milliseconds; what messages are ordered by. */
  sortDate: number;
  read?: boolean | null;
  /** 1 for a starred message. */
  priority?: number | null;
  /** -1 marks a forwarded message. */
  messageParentId?: string | number | null;
  messageParent?: MessageParent | null;
  reference?: ChatReference | null;
  user?: ChatUser | null;
  isUpdated?: boolean | null;
  /** The user has changed its text here, and the back end does not have the new one yet. */
  isTextUnsent?: boolean;
  /** This is the back end's copy. */
  received: boolean;
  isSending?: boolean;
  /** It could not be sent; the room offers to send it again. */
  resend?: boolean;
  /** The local address of the one medium that is being sent. */
  path?: string | null;
  /** Only in an entry of a gallery (its id ends in "_index" and a number): the item it stands for. */
  attachement?: MessageAttachment;
  /** Who has read it and when; loaded for the message's details. */
  readDate?: string | null;
  userReads?: readonly { userId: string; readDate?: string | null; messageId?: string | null }[] | null;
};

/** A conversation's last message. The list query gives only the title and type of its reference. */
export type LastMessage = Omit<ChatMessage, 'reference'> & { reference?: Partial<ChatReference> | null };

/** How far one member has read. */
export type UserRead = { userId: string; lastMessageRead?: string | null; messageId?: string | null };

/** Something that the conversation waits for the user to do. */
export type ConversationAction = {
  refId: string | null;
  type: string | null;
  title: string | null;
  notion: string | null;
  actions: readonly { name: string; value: string | null; done: boolean | null; required: boolean | null }[] | null;
};

export type PickedMedia = Readonly<Record<string, unknown>>;
/** What the composer holds unsent. */
export type Draft = {
  draftInput?: string;
  draftPictures?: readonly PickedMedia[];
  draftFiles?: readonly PickedMedia[];
  /** The last change came from another window: an open composer follows it. */
  isFromElsewhere?: boolean;
};

export type ChatConversation = {
  conversationId: string;
  type: 'MONO' | 'GROUP' | 'COMMENT' | 'ASK';
  title?: string | null;
  description?: string | null;
  pic?: string | null;
  times?: string | null;
  status?: string | null;
  /** Whether the signed-in user has archived it. */
  meStatus?: 'ACTIVE' | 'ARCHIVED' | null;
  meMute?: boolean | null;
  /** 0 normal, 1 pinned, 2 fixed by the firm. */
  mePriority?: number | string | null;
  read?: boolean | null;
  /** Newest first. */
  lastMessagesId?: readonly string[] | null;
  /** The last message that the signed-in user has read; "0" for none. */
  lastMessageRead?: string | null;
  lastMessage?: LastMessage | null;
  reference?: ChatReference | null;
  users?: readonly ChatUser[] | null;
  actions?: readonly ConversationAction[] | null;
  userReads?: readonly UserRead[];
  /** Unread messages; -1 when there are more than the back end has counted. */
  count?: number;
  date?: string | number | null;
  /** What the lists are ordered by, newest first. */
  sortDate: number;
};

/** A counter of the list's filter header. */
export type ConversationDashboardEntry = {
  type: string | null;
  typeId: string;
  total?: number | null;
  notion?: string | null;
  role?: string | null;
};
export type ConversationFilter = { typeId: string; notion?: string | null; role?: string | null };

/** A group that the people picker offers. */
export type ConversationGroup = Partial<Omit<ChatConversation, 'lastMessage'>> & {
  conversationId: string;
  lastMessage: { date: number };
};

/** What the user sends from the composer. */
export type MessageContent = { text?: string; medias?: readonly Media[]; files?: readonly Media[] };
export type ReplyTarget = { parentId?: string | null; parentBackEndId?: string | null };

/** One message on its way; a send of pictures, videos, files and a text gives several. */
export type OutgoingContent = {
  text?: string | null;
  type?: string;
  media?: MessageAttachment;
  medias?: readonly Media[];
  /** What it points to, as much of it as a row shows. */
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
