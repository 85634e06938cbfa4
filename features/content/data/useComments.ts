import { useDispatch, useSelector } from 'react-redux';
import type { CommentPicture, CommentReaction } from './commentRecord';
import { actions, type CommentsState, selectors } from './comments';

type Root = { comments: CommentsState };

/** A document's comments, and the actions to load, send and delete them. */
export function useComments(docId: string) {
  const dispatch = useDispatch();
  return {
    loadComments: (callback?: () => void) => void dispatch(actions.loadComments(docId, callback)),
    sendComment: (message: string, parentId?: string | null) =>
      void dispatch(actions.sendComment(docId, message, parentId)),
    sendAttachement: (file: CommentPicture, parentId?: string | null, again?: string) =>
      void dispatch(actions.sendAttachement(docId, file, parentId, again)),
    deleteComments: (messageId: string) => void dispatch(actions.deleteComments(messageId, docId)),
    messagesByDocId: useSelector((state: Root) => selectors.messagesByDocId(state, docId)),
    flatMessages: useSelector((state: Root) => selectors.flatMessages(state, docId)),
    convId: useSelector((state: Root) => selectors.convId(state, docId)),
  };
}

export function useReaction(docId: string) {
  const dispatch = useDispatch();
  return {
    requestReact: (reaction: Pick<CommentReaction, 'key'>, messageId: string) =>
      void dispatch(actions.requestReact(reaction, messageId, docId)),
  };
}
