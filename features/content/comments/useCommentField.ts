import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { commentForm, commentFormKey } from '../data/commentChanges';

/** The state of a comment or reply input. The draft is persisted until it is sent, so it survives a restart. */
export function useCommentField(docId: string, parentId?: string) {
  const dispatch = useAppDispatch();
  const about = commentFormKey(docId, parentId);
  const value = useSelect(commentForm.written, about)?.text ?? '';
  return {
    value,
    write: (words: string) => dispatch(commentForm.write(about, words === '' ? undefined : { text: words })),
    /** True if the input contains the text of a comment that failed to send. */
    isUnsent: useSelect(commentForm.sentAt, about) !== undefined && value.trim() !== '',
  };
}
