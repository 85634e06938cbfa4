import type { UnknownAction } from 'redux';
import { actions } from '../data/conversation';
import type { Media, ReplyTarget } from '../data/types';

type Submission = {
  conversationId: string;
  /** Without the blanks around it. */
  text: string;
  pictures?: readonly Media[];
  isArchived: boolean;
  replyTo?: ReplyTarget;
  /** The message that gets the text, when one is being edited. */
  editedId?: string;
};

/**
 * What a press on the send button does. Each picture is a message of its own, before the text. An answer brings a
 * conversation back from the archive.
 */
export function submit({ conversationId, text, pictures = [], isArchived, replyTo, editedId }: Submission): readonly UnknownAction[] {
  if (!conversationId || !(text || (pictures.length > 0 && !editedId))) return [];
  const back = isArchived ? [actions.setArchiveStatus(conversationId, false)] : [];
  if (editedId) return [...back, actions.updateMessageText(conversationId, editedId, text)];
  const contents = [...pictures.map((picture) => ({ medias: [picture] })), ...(text ? [{ text }] : [])];
  return [...back, ...contents.map((content) => actions.postSendMessage(conversationId, content, replyTo))];
}
