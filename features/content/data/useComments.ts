import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import type { CommentPicture, CommentReaction } from './commentRecord';
import { actions, selectors } from './comments';

/** A document's comments, and the actions to load, send and delete them. */
export function useComments(docId: string) {
  const dispatch = useAppDispatch();
  return {
    loadComments: (callback?: () => void) => dispatch(actions.loadComments(docId, callback)),
    sendComment: (message: string, parentId?: string | null) => dispatch(actions.sendComment(docId, message, parentId)),
    sendAttachement: (file: CommentPicture, parentId?: string | null, again?: string) =>
      dispatch(actions.sendAttachement(docId, file, parentId, again)),
    deleteComments: (messageId: string) => dispatch(actions.deleteComments(messageId, docId)),
    messagesByDocId: useSelect(selectors.messagesByDocId, docId),
    flatMessages: useSelect(selectors.flatMessages, docId),
    convId: useSelect(selectors.convId, docId),
  };
}

export function useReaction(docId: string) {
  const dispatch = useAppDispatch();
  return {
    requestReact: (reaction: Pick<CommentReaction, 'key'>, messageId: string) =>
      dispatch(actions.requestReact(reaction, messageId, docId)),
  };
}
