import { type CallResult, fail, NOT_FOUND, notYet, success } from '@/src/core/callResult';
import { put } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { wish } from '@/src/state/changes';
import { form } from '@/src/state/forms';
import type { ReactionKey } from './commentRecord';
import * as comments from './comments';
import {
  ADD_ATTACHEMENT,
  ADD_COMMENT,
  DELETE_COMMENT,
  DISLIKE_COMMENT,
  GET_CONVERSATION_ID,
  LIKE_COMMENT,
} from './comments.graphql';
import * as preview from './preview';

/** A key of `commentForm`: of the draft in an input or, with `localId`, of a comment that the user has submitted. */
export const commentFormKey = (docId: string, parentId?: string | null, localId = '') =>
  [docId, parentId ?? '', localId].join(' ').trimEnd();

/** Holds comment drafts and submitted comments until the back end accepts them. See `unsentComments.ts`. */
export const commentForm = form('comment', {
  *send({ text = '', file }: comments.CommentContent, call, about): Saga<CallResult<{ messageId: string }>> {
    const [refId, parentId] = about.split(' ');
    const isAnswer = Boolean(parentId);
    const place = {
      refId,
      messageParentId: parentId ? Number(parentId) : null,
      notifyMessageOwnerOnly: isAnswer,
      sendNotification: isAnswer,
    };
    const result = file
      ? yield* call(ADD_ATTACHEMENT, { ...place, message: file })
      : yield* call(ADD_COMMENT, { ...place, text });
    if (!result.ok) return result;
    const { conversation } = result.data;
    return success('postMessage' in conversation ? conversation.postMessage : conversation.postAttachement);
  },
  showsOwnError: true,
});

/** Loads the id of the conversation that holds a document's comments. Null if the document has none. */
export function* findConversation(docId: string): Saga<CallResult<string | null>> {
  const found = yield* AuthService.getService().query(GET_CONVERSATION_ID, { docIds: [docId] });
  if (!found.ok) return found;
  const [document] = found.data.documents;
  return document ? success(document.comments?.conversationId ?? null) : fail(NOT_FOUND);
}

function* reload({ docId }: { docId: string }): Saga {
  yield* put(comments.actions.loadComments(docId));
}

/** A comment to delete. Its replies are deleted first, so that no reply is orphaned. */
export type Deletion = {
  docId: string;
  /** Null if the back end had not listed the document's first comment yet. Then it is looked up before sending. */
  conversationId: string | null;
  messageId: string;
  answerIds: readonly string[];
};
export const commentDeletion = wish('comment deleted', {
  about: ({ messageId }: Deletion) => messageId,
  *send({ docId, conversationId: known, messageId, answerIds }, call): Saga<CallResult> {
    const found = known ? success(known) : yield* findConversation(docId);
    if (!found.ok) return found;
    const conversationId = found.data;
    // The comment exists, so its conversation will be listed soon.
    if (!conversationId) return notYet('the conversation is not listed yet');
    for (const answerId of answerIds) yield* call(DELETE_COMMENT, { conversationId, messageId: answerId });
    return yield* call(DELETE_COMMENT, { conversationId, messageId });
  },
  *accepted({ docId }) {
    yield* put(preview.actions.requestLoadDocument(docId));
  },
  refused: reload,
});

export type Reaction = { docId: string; messageId: string; key: ReactionKey; isGiven: boolean };
export const messageReactionKey = ({ messageId, key }: Pick<Reaction, 'messageId' | 'key'>) => `${messageId} ${key}`;
export const commentReaction = wish<Reaction, unknown>('comment reaction', {
  about: messageReactionKey,
  send: ({ messageId, key, isGiven }, call): Saga<CallResult> =>
    call(key === 'like' ? LIKE_COMMENT : DISLIKE_COMMENT, { messageId, value: isGiven ? 1 : 0 }),
  refused: reload,
});
