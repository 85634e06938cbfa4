import { action, createReducer } from '@/src/core/slice';
import * as app from '@/src/state/app';
import type { UserProfile } from '@/features/people/data/userRecord';
import { type CommentPicture, type CommentReaction, type CommentRecord, type ReactionKey, toThreads } from './commentRecord';

/** The comments of one document. */
type Thread = {
  /** Newest first, each with the answers to it. */
  messages: readonly CommentRecord[];
  /** The conversation that holds them; null before the first one. */
  convId: string | null;
  /** All of them as they came, then what this phone has written since. */
  flatMessages: readonly CommentRecord[];
};

/** The comments of each document whose comments were opened. Kept until logout. */
export type CommentsState = { byDocument: Readonly<Record<string, Thread>> };

export const initialState: CommentsState = { byDocument: {} };

export const actions = {
  /** `callback` hears of the end of a load that went well. */
  loadComments: action('load comments', (docId: string, callback?: () => void) => ({ docId, callback })),
  loadCommentsSuccess: action('load comments success', (docId: string, convId: string | null, messages: readonly CommentRecord[]) => ({
    docId,
    convId,
    messages,
  })),
  sendComment: action('send comment', (docId: string, message: string, parentId?: string | null) => ({ docId, message, parentId })),
  sendAttachement: action('send attachement', (docId: string, file: CommentPicture, parentId?: string | null) => ({ docId, file, parentId })),
  deleteComments: action('delete comments', (messageId: string, docId: string) => ({ messageId, docId })),
  deleteCommentSuccess: action('delete comment success', (messageId: string, docId: string) => ({ messageId, docId })),
  /** Shows what has just been written. */
  sentComment: action(
    'sent comment',
    (
      docId: string,
      message: string | { payload: CommentPicture },
      parentId: string | null | undefined,
      meProfile: UserProfile & { meUserId: string },
      localId: string,
    ) => ({
      docId,
      message,
      parentId,
      meProfile,
      localId,
      date: new Date().toISOString(),
    }),
  ),
  /** It could not go out. */
  takeBackComment: action('take back comment', (docId: string, localId: string) => ({ docId, localId })),
  requestReact: action('request react', (reaction: Pick<CommentReaction, 'key'>, messageId: string, docId: string) => ({ reaction, messageId, docId })),
  /** `way`: 1 for a reaction that was given, -1 for one that was taken back. */
  reactSuccess: action('react success', (reaction: Pick<CommentReaction, 'key'>, messageId: string, docId: string, way: 1 | -1) => ({
    reaction,
    messageId,
    docId,
    way,
  })),
};

const NONE: Record<ReactionKey, number> = { like: 0, dislike: 0 };

/** Changes the plain list of a document's comments and sorts it again. */
function edit(
  state: CommentsState,
  docId: string,
  change: (flatMessages: readonly CommentRecord[]) => readonly CommentRecord[],
  convId?: string | null,
): CommentsState {
  const thread = state.byDocument[docId];
  const flatMessages = change(thread?.flatMessages ?? []);
  const after: Thread = { messages: toThreads(flatMessages), flatMessages, convId: convId === undefined ? (thread?.convId ?? null) : convId };
  return { byDocument: { ...state.byDocument, [docId]: after } };
}

export const reducer = createReducer(initialState, (on) => {
  on(app.actions.clearPersist, () => initialState);
  on(actions.loadCommentsSuccess, (state, { docId, convId, messages }) => edit(state, docId, () => messages, convId));
  on(actions.sentComment, (state, { docId, message, parentId, meProfile, localId, date }) =>
    edit(state, docId, (all) => {
      const { meUserId, firstName, lastName, pic } = meProfile;
      const content = typeof message === 'string' ? { text: message } : { attachement: message };
      const parent = parentId ? all.find(({ messageId }) => messageId === String(parentId)) : undefined;
      const echo: CommentRecord = {
        localId,
        date,
        user: { userId: meUserId, profile: { firstName, lastName, pic } },
        data: JSON.stringify({ isLocalized: false, ...content }),
        all: NONE,
        me: NONE,
        messageParent: parentId ? { messageId: String(parentId), user: parent?.user } : null,
      };
      return [...all, echo];
    }),
  );
  on(actions.takeBackComment, (state, { docId, localId }) => edit(state, docId, (all) => all.filter((comment) => comment.localId !== localId)));
  on(actions.deleteCommentSuccess, (state, { messageId, docId }) =>
    edit(state, docId, (all) => all.filter((comment) => comment.messageId !== messageId && comment.messageParent?.messageId !== messageId)),
  );
  on(actions.reactSuccess, (state, { reaction: { key }, messageId, docId, way }) =>
    edit(state, docId, (all) =>
      all.map((comment) =>
        comment.messageId === messageId
          ? { ...comment, me: { ...comment.me, [key]: comment.me[key] + way }, all: { ...comment.all, [key]: comment.all[key] + way } }
          : comment,
      ),
    ),
  );
});

type Root = { comments: CommentsState };

const NO_COMMENTS: readonly CommentRecord[] = [];
const thread = (state: Root, docId: string): Thread | undefined => state.comments.byDocument[docId];

export const selectors = {
  /** Null until they are loaded. */
  messagesByDocId: (state: Root, docId: string) => thread(state, docId)?.messages ?? null,
  messageChildren: (state: Root, docId: string, messageId: string) =>
    thread(state, docId)?.messages.find((comment) => comment.messageId === messageId)?.children ?? NO_COMMENTS,
  convId: (state: Root, docId: string) => thread(state, docId)?.convId,
  commentByMessageId: (state: Root, docId: string, messageId: string) => thread(state, docId)?.flatMessages.find((comment) => comment.messageId === messageId),
  /** Null until they are loaded. */
  flatMessages: (state: Root, docId: string) => thread(state, docId)?.flatMessages ?? null,
};
