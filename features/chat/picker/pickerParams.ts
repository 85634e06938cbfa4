import type { Notion } from '@/features/content/data/objectCore2';
import type { ChatConversation, ConversationGroup, MessageAttachment } from '../data/types';

/**
 * The route params of the picker for people and conversations. The picker also writes its search text and selection
 * here, for its header to read.
 */
export type SelectUsersParams = {
  /** Lists group conversations. */
  allowGroups?: boolean;
  /** Lists recent conversations. */
  allowRecent?: boolean;
  /** Lists only groups, or only recent conversations. People then appear only in search results. */
  onlyGroups?: boolean;
  onlyRecent?: boolean;
  /** Allows either people or a single conversation, not both. */
  noMultiSelection?: boolean;
  withOutUsers?: readonly string[];
  /** Maximum number of selected people, and separately of selected conversations. */
  limit?: number;
  expertsFilter?: boolean;
  /** Lists only experts (users who answer questions). */
  onlyExperts?: boolean;

  conversationId?: string;
  messageIds?: readonly (string | { id: string })[];
  backEndIds?: readonly (string | { id: string })[];
  attachement?: MessageAttachment;
  attachementOptions?: { enableRotation?: boolean };
  /**
   * The id of a question that an expert is handing over to the selected users.
   * `messageId` is the chat message with that question; -1 means every message about it.
   */
  questionId?: string;
  messageId?: string | -1;
  /** The id of the document to share. */
  refId?: string;
  /** The kind of the objects to share (e.g. events); `ocIds` holds their ids. */
  notion?: Notion;
  ocIds?: readonly string[];

  search?: string;
  /** The selected user ids, in selection order. */
  selection?: readonly string[];
  /** The selected conversation ids, in selection order. */
  groupsSelection?: readonly string[];
};

export type PickableConversation = ChatConversation | ConversationGroup;
