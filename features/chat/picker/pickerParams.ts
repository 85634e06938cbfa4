import type { Notion } from '@/features/content/data/objectCore2';
import type { ChatConversation, ConversationGroup, MessageAttachment } from '../data/types';

/** What the opener of the picker asks for, and, in the last three fields, what the picker tells its header. */
export type SelectUsersParams = {
  /** Offers the group conversations. */
  allowGroups?: boolean;
  /** Offers the latest conversations. */
  allowRecent?: boolean;
  /** Offers these alone; people only for a search. */
  onlyGroups?: boolean;
  onlyRecent?: boolean;
  /** Either people or one conversation. */
  noMultiSelection?: boolean;
  withOutUsers?: readonly string[];
  /** The most people, and the most conversations, that can be chosen. */
  limit?: number;
  expertsFilter?: boolean;
  /** Offers those alone who answer questions. */
  onlyExperts?: boolean;

  conversationId?: string;
  messageIds?: readonly (string | { id: string })[];
  backEndIds?: readonly (string | { id: string })[];
  attachement?: MessageAttachment;
  attachementOptions?: { enableRotation?: boolean };
  /** The question that is transferred, and its message (-1 for all that refer to it). */
  questionId?: string;
  messageId?: string | -1;
  /** The document that is shared. */
  refId?: string;
  /** The objects that are shared, all of one kind. */
  notion?: Notion;
  ocIds?: readonly string[];

  search?: string;
  /** User ids, in the order in which they were chosen. */
  selection?: readonly string[];
  /** Conversation ids, likewise. */
  groupsSelection?: readonly string[];
};

export type PickableConversation = ChatConversation | ConversationGroup;
