import { useSelect, useSend } from '@/common/components/connected';
import { aboutComment, commentForm } from '../data/commentChanges';
import { readComment } from '../data/commentRecord';
import * as comments from '../data/comments';

/** The field of a comment, or of the answer to one. What is written there is kept until the back end has it. */
export function useCommentField(docId: string, parentId?: string) {
  const send = useSend();
  const about = aboutComment(docId, parentId);
  const text = useSelect(commentForm.written, about)?.text ?? '';
  // Words that are on their way stand in the list; should they not arrive, they are in the field again.
  const isOnItsWay = useSelect(isEcho, docId, text, parentId);
  return {
    value: isOnItsWay ? '' : text,
    write: (words: string) => send(commentForm.write(about, words === '' ? undefined : { text: words })),
  };
}

/** The comment whose answer was written and is not on its way: it could not go out, or the app was closed before. */
export const unsentAnswer = (state: Parameters<typeof isEcho>[0] & Parameters<typeof commentForm.all>[0], docId: string): string | undefined =>
  Object.entries(commentForm.all(state))
    .map(([about, { text }]) => ({ about, text, parentId: about.split(' ')[1] }))
    .find(({ about, text, parentId }) => text && parentId && about === aboutComment(docId, parentId) && !isEcho(state, docId, text, parentId))?.parentId;

const isEcho = (state: Parameters<typeof comments.selectors.flatMessages>[0], docId: string, text: string, parentId: string | undefined) =>
  comments.selectors
    .flatMessages(state, docId)
    ?.some((comment) => comment.messageId === undefined && comment.messageParent?.messageId === parentId && readComment(comment).text === text) ?? false;
