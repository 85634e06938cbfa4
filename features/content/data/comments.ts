import { without } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';
import type { UserProfile } from '@/features/people/data/userRecord';
import {
  type CommentPicture,
  type CommentReaction,
  type CommentRecord,
  hasSameContent,
  type ReactionKey,
  toThreads,
} from './commentRecord';

/** The comments of one document. */
type Thread = {
  /** Top-level comments, newest first, each with its replies. */
  messages: readonly CommentRecord[];
  /** The id of the conversation in which the back end stores the document's comments. Null until the first comment. */
  convId: string | null;
  /** All comments and replies in the back end's order, followed by the optimistic ones. */
  flatMessages: readonly CommentRecord[];
  /** False until the document's comments are loaded from the back end. Until then, only optimistic ones are listed. */
  isLoaded: boolean;
};

/** Comments by document id. Cleared on logout. */
export type CommentsState = { byDocument: Readonly<Record<string, Thread>> };

export const initialState: CommentsState = { byDocument: {} };

/** A comment's content: text or an image. */
export type CommentContent = { text?: string; file?: CommentPicture };
/** A comment written on this device. `at` is when the user pressed "send". */
export type SentComment = {
  docId: string;
  parentId?: string | null;
  content: CommentContent;
  localId: string;
  at: number;
};

/** The name of the request that loads a document's comments. */
export const commentsRequest = (docId: string) => `load comments ${docId}`;

let presses = 0;
const press = () => {
  presses += 1;
  const at = Date.now();
  return { localId: `${at}-${presses}`, at };
};

export const actions = {
  /** `callback` is called after a successful load, unless the document has no comments yet. */
  loadComments: action('load comments', (docId: string, callback?: () => void) => ({ docId, callback })),
  loadCommentsSuccess: action(
    'load comments success',
    (docId: string, convId: string | null, messages: readonly CommentRecord[]) => ({
      docId,
      convId,
      messages,
    }),
  ),
  sendComment: action('send comment', (docId: string, message: string, parentId?: string | null) => ({
    docId,
    parentId,
    content: { text: message },
    ...press(),
  })),
  /** Posts an image as a comment. For a retry, `again` is the `localId` of the comment that failed. */
  sendAttachement: action(
    'send attachement',
    (docId: string, file: CommentPicture, parentId?: string | null, again?: string) => ({
      docId,
      parentId,
      content: { file },
      ...press(),
      ...(again !== undefined && { localId: again }),
    }),
  ),
  deleteComments: action('delete comments', (messageId: string, docId: string) => ({ messageId, docId })),
  deleteCommentSuccess: action('delete comment success', (messageId: string, docId: string) => ({ messageId, docId })),
  /** Adds a comment to the list optimistically. */
  sentComment: action('sent comment', (comment: SentComment, me: UserProfile & { meUserId: string }) => ({
    ...comment,
    me,
  })),
  /** The back end accepted the comment and assigned its `messageId`. */
  commentAccepted: action('comment accepted', (docId: string, localId: string, messageId: string) => ({
    docId,
    localId,
    messageId,
    acceptedAt: Date.now(),
  })),
  /** Removes an optimistic comment that failed to send. */
  removeFailedComment: action('take back comment', (docId: string, localId: string) => ({ docId, localId })),
  requestReact: action('request react', (reaction: Pick<CommentReaction, 'key'>, messageId: string, docId: string) => ({
    reaction,
    messageId,
    docId,
  })),
  /** `way` is 1 to add the reaction and -1 to remove it. */
  reactSuccess: action(
    'react success',
    (reaction: Pick<CommentReaction, 'key'>, messageId: string, docId: string, way: 1 | -1) => ({
      reaction,
      messageId,
      docId,
      way,
    }),
  ),
};

const NONE: Record<ReactionKey, number> = { like: 0, dislike: 0 };

/** Applies `change` to a document's flat comment list and rebuilds the threads. */
function edit(
  state: CommentsState,
  docId: string,
  change: (flatMessages: readonly CommentRecord[]) => readonly CommentRecord[],
  convId?: string | null,
): CommentsState {
  const thread = state.byDocument[docId];
  const flatMessages = change(thread?.flatMessages ?? []);
  const isLoaded = convId !== undefined || thread?.isLoaded === true;
  // Don't store an empty list before the comments are loaded: the document would seem to have none.
  if (!isLoaded && flatMessages.length === 0) return { byDocument: without(state.byDocument, docId) };
  const after: Thread = {
    messages: toThreads(flatMessages),
    flatMessages,
    convId: convId === undefined ? (thread?.convId ?? null) : convId,
    isLoaded,
  };
  return { byDocument: { ...state.byDocument, [docId]: after } };
}

function optimisticComment(
  { content, parentId, localId, at, me }: SentComment & { me: UserProfile & { meUserId: string } },
  all: readonly CommentRecord[],
): CommentRecord {
  const { meUserId, firstName, lastName, pic } = me;
  const data = {
    isLocalized: false,
    ...(content.file ? { attachement: { payload: content.file } } : { text: content.text }),
  };
  const parentUser = all.find(({ messageId }) => messageId === parentId)?.user;
  return {
    localId,
    isOptimistic: true,
    date: new Date(at).toISOString(),
    user: { userId: meUserId, profile: { firstName, lastName, pic } },
    data: JSON.stringify(data),
    all: NONE,
    me: NONE,
    messageParent: parentId ? { messageId: parentId, user: parentUser } : null,
  };
}

/** Replaces the stored comments with the loaded ones, but keeps local fields and comments that are still being sent. */
function mergeLoaded(held: readonly CommentRecord[], loaded: readonly CommentRecord[]): readonly CommentRecord[] {
  const known = new Map(held.map((comment) => [comment.messageId, comment]));
  const pending = held.filter(({ messageId }) => messageId === undefined);
  // The back end may already list a comment whose own response has not arrived yet.
  const isPending = (comment: CommentRecord) =>
    !known.has(comment.messageId) && pending.some((sent) => hasSameContent(sent, comment));
  const merged = loaded
    .filter((comment) => !isPending(comment))
    .map((comment) => {
      const { localId, acceptedAt } = known.get(comment.messageId) ?? {};
      return { ...comment, localId, acceptedAt };
    });
  return [...merged, ...pending];
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadCommentsSuccess, (state, { docId, convId, messages }) =>
    edit(state, docId, (all) => mergeLoaded(all, messages), convId),
  );
  on(actions.sentComment, (state, comment) =>
    edit(state, comment.docId, (all) => [...all, optimisticComment(comment, all)]),
  );
  on(actions.commentAccepted, (state, { docId, localId, messageId, acceptedAt }) =>
    edit(state, docId, (all) =>
      all.map((comment) => (comment.localId === localId ? { ...comment, messageId, acceptedAt } : comment)),
    ),
  );
  on(actions.removeFailedComment, (state, { docId, localId }) =>
    state.byDocument[docId] ? edit(state, docId, (all) => all.filter((comment) => comment.localId !== localId)) : state,
  );
  on(actions.deleteCommentSuccess, (state, { messageId, docId }) =>
    edit(state, docId, (all) =>
      all.filter((comment) => comment.messageId !== messageId && comment.messageParent?.messageId !== messageId),
    ),
  );
  on(actions.reactSuccess, (state, { reaction: { key }, messageId, docId, way }) =>
    edit(state, docId, (all) =>
      all.map((comment) =>
        comment.messageId === messageId
          ? {
              ...comment,
              me: { ...comment.me, [key]: comment.me[key] + way },
              all: { ...comment.all, [key]: comment.all[key] + way },
            }
          : comment,
      ),
    ),
  );
});

type Root = { comments: CommentsState };

const NO_COMMENTS: readonly CommentRecord[] = [];
const thread = (state: Root, docId: string): Thread | undefined => state.comments.byDocument[docId];

export const selectors = {
  /** Until the document's comments are loaded: only those being sent, or null if there are none. */
  messagesByDocId: (state: Root, docId: string) => thread(state, docId)?.messages ?? null,
  messageChildren: (state: Root, docId: string, messageId: string) =>
    thread(state, docId)?.messages.find((comment) => comment.messageId === messageId)?.children ?? NO_COMMENTS,
  convId: (state: Root, docId: string) => thread(state, docId)?.convId,
  commentByMessageId: (state: Root, docId: string, messageId: string) =>
    thread(state, docId)?.flatMessages.find((comment) => comment.messageId === messageId),
  /** A document's comment count. Until the comments are loaded, it is the server's count plus those being sent. */
  count(state: Root, docId: string, recorded: number) {
    const { isLoaded, flatMessages = NO_COMMENTS } = thread(state, docId) ?? {};
    return isLoaded
      ? flatMessages.length
      : recorded + flatMessages.filter(({ messageId }) => messageId === undefined).length;
  },
  /** Until the document's comments are loaded: only those being sent, or null if there are none. */
  flatMessages: (state: Root, docId: string) => thread(state, docId)?.flatMessages ?? null,
};
