import type { UnknownAction } from 'redux';
import { actions } from '../../data/conversation';
import type { Media, ReplyTarget } from '../../data/types';

type Submission = {
  conversationId: string;
  /** The message text, already trimmed. */
  text: string;
  medias?: readonly Media[];
  files?: readonly Media[];
  isArchived: boolean;
  replyTo?: ReplyTarget;
  /** The id of the message being edited, if any. */
  editedId?: string;
};

/** The actions to dispatch when Send is pressed. Sending also unarchives the conversation. */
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
