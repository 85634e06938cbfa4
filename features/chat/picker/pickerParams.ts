import type { Notion } from '@/features/content/data/objectCore2';
import type { ChatConversation, ConversationGroup, MessageAttachment } from '../data/types';

/** The picker's route params. The picker also stores its search text and selection here, for its header. */
export type SelectUsersParams = {
  /** Lists group conversations. */
  allowGroups?: boolean;
  /** Lists recent conversations. */
  allowRecent?: boolean;
  /** Lists only group conversations, until the user types a search. */
  onlyGroups?: boolean;
  /** Lists only recent conversations, until the user types a search. */
  onlyRecent?: boolean;
  /** True: the user selects either people or a single conversation. False: people and conversations can be mixed. */
  noMultiSelection?: boolean;
  withOutUsers?: readonly string[];
  /** How many people can be selected. The same limit applies to conversations, which are counted separately. */
  limit?: number;
  expertsFilter?: boolean;
  /** Lists only experts (users who answer questions). */
  onlyExperts?: boolean;

  conversationId?: string;
  messageIds?: readonly (string | { id: string })[];
  backEndIds?: readonly (string | { id: string })[];
  attachement?: MessageAttachment;
  attachementOptions?: { enableRotation?: boolean };
  /** The id of the question to transfer to the selected expert. */
  questionId?: string;
  /** The chat message to remove after the question is transferred; -1 removes all messages about the question. */
  messageId?: string | -1;
  /** The id of the document to share. */
  refId?: string;
  /** The type of the objects to share, such as events. */
  notion?: Notion;
  ocIds?: readonly string[];

  search?: string;
  /** The selected user ids, in selection order. */
  selection?: readonly string[];
  /** The selected conversation ids, in selection order. */
  groupsSelection?: readonly string[];
};

export type PickableConversation = ChatConversation | ConversationGroup;
