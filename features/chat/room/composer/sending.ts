import type { UnknownAction } from 'redux';
import { actions } from '../../data/conversation';
import type { Media, ReplyTarget } from '../../data/types';

type Submission = {
  conversationId: string;
  /** Without the blanks around it. */
  text: string;
  medias?: readonly Media[];
  files?: readonly Media[];
  isArchived: boolean;
  replyTo?: ReplyTarget;
  /** The message that gets the text, when one is being edited. */
  editedId?: string;
};

/** What a press on the send button does. An answer brings a conversation back from the archive. */
export function submit({
  conversationId,
  text,
  medias = [],
  files = [],
  isArchived,
  replyTo,
  editedId,
}: Submission): readonly UnknownAction[] {
  if (!conversationId || !(text || (medias.length + files.length > 0 && !editedId))) return [];
  const back = isArchived ? [actions.setArchiveStatus(conversationId, false)] : [];
  if (editedId) return [...back, actions.updateMessageText(conversationId, editedId, text)];
  return [...back, actions.postSendMessage(conversationId, { text, medias, files }, replyTo)];
}
