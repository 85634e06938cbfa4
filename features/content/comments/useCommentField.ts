import { useSelect, useAppDispatch } from '@/common/components/connected';
import { aboutComment, commentForm } from '../data/commentChanges';

/** The field of a comment, or of the answer to one. What is written there is kept until it is sent, also after a restart. */
export function useCommentField(docId: string, parentId?: string) {
  const dispatch = useAppDispatch();
  const about = aboutComment(docId, parentId);
  const value = useSelect(commentForm.written, about)?.text ?? '';
  return {
    value,
    write: (words: string) => dispatch(commentForm.write(about, words === '' ? undefined : { text: words })),
    /** The words were sent and have come back. */
    isUnsent: useSelect(commentForm.sentAt, about) !== undefined && value.trim() !== '',
  };
}
