import type { UnknownAction } from 'redux';
import { actions } from '../data/conversation';
import type { ReplyTarget } from '../data/types';

type Submission = {
  conversationId: string;
  /** Without the blanks around it. */
  text: string;
  isArchived: boolean;
  replyTo?: ReplyTarget;
  /** The message that gets the text, when one is being edited. */
  editedId?: string;
};

/** What a press on the send button does. An answer brings a conversation back from the archive. */
export function submit({ conversationId, text, isArchived, replyTo, editedId }: Submission): readonly UnknownAction[] {
  if (!conversationId || !text) return [];
  return [
    ...(isArchived ? [actions.setArchiveStatus(conversationId, false)] : []),
    editedId ? actions.updateMessageText(conversationId, editedId, text) : actions.postSendMessage(conversationId, { text }, replyTo),
  ];
}
