import { without } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';
import type { UserProfile } from '@/features/people/data/userRecord';
import {
  type CommentPicture,
  type CommentReaction,
  type CommentRecord,
  type ReactionKey,
  toThreads,
} from './commentRecord';

/** The comments of one document. */
type Thread = {
  /** Newest first, each with the answers to it. */
  messages: readonly CommentRecord[];
  /** The conversation that holds them; null before the first one. */
  convId: string | null;
  /** All of them as they came, then what this phone has written since. */
  flatMessages: readonly CommentRecord[];
  /** False while only what this phone has written is known. */
  isLoaded: boolean;
};

/** The comments of each document whose comments were opened. Kept until logout. */
export type CommentsState = { byDocument: Readonly<Record<string, Thread>> };

export const initialState: CommentsState = { byDocument: {} };

/** Words or a picture. */
export type CommentContent = { text?: string; file?: CommentPicture };
/** A comment that was written on this phone, and when its user pressed "send". */
export type SentComment = {
  docId: string;
  parentId?: string | null;
  content: CommentContent;
  localId: string;
  at: number;
};

/** The request that loads a document's comments. */
export const commentsRequest = (docId: string) => `load comments ${docId}`;
/** Why it fails when there is no such document, or none for this user. */
export const NO_DOCUMENT = 'there is no such document';

let presses = 0;
const press = () => {
  presses += 1;
  const at = Date.now();
  return { localId: `${at}-${presses}`, at };
};

export const actions = {
  /** `callback` hears of the end of a load that went well. */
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
  /** `again`: the `localId` of one that could not go out. */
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
  /** Shows what has just been written. */
  sentComment: action('sent comment', (comment: SentComment, me: UserProfile & { meUserId: string }) => ({
    ...comment,
    me,
  })),
  /** The back end has it. */
  commentAccepted: action('comment accepted', (docId: string, localId: string, messageId: string) => ({
    docId,
    localId,
    messageId,
  })),
  /** It could not go out. */
  takeBackComment: action('take back comment', (docId: string, localId: string) => ({ docId, localId })),
  requestReact: action('request react', (reaction: Pick<CommentReaction, 'key'>, messageId: string, docId: string) => ({
    reaction,
    messageId,
    docId,
  })),
  /** `way`: 1 for a reaction that was given, -1 for one that was taken back. */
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

/** Changes the plain list of a document's comments and sorts it again. */
function edit(
  state: CommentsState,
  docId: string,
  change: (flatMessages: readonly CommentRecord[]) => readonly CommentRecord[],
  convId?: string | null,
): CommentsState {
  const thread = state.byDocument[docId];
  const flatMessages = change(thread?.flatMessages ?? []);
  const isLoaded = convId !== undefined || thread?.isLoaded === true;
  // The only one that was known could not go out: there may be others.
  if (!isLoaded && flatMessages.length === 0) return { byDocument: without(state.byDocument, docId) };
  const after: Thread = {
    messages: toThreads(flatMessages),
    flatMessages,
    convId: convId === undefined ? (thread?.convId ?? null) : convId,
    isLoaded,
  };
  return { byDocument: { ...state.byDocument, [docId]: after } };
}

function echoOf(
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
    isEcho: true,
    date: new Date(at).toISOString(),
    user: { userId: meUserId, profile: { firstName, lastName, pic } },
    data: JSON.stringify(data),
    all: NONE,
    me: NONE,
    messageParent: parentId ? { messageId: parentId, user: parentUser } : null,
  };
}

/** What has come, and behind it what is still on its way to the back end. */
function renew(held: readonly CommentRecord[], loaded: readonly CommentRecord[]): readonly CommentRecord[] {
  const localIds = new Map(
    held.flatMap(({ messageId, localId }) => (messageId && localId ? [[messageId, localId]] : [])),
  );
  const named = loaded.map((comment) => ({ ...comment, localId: localIds.get(comment.messageId!) }));
  return [...named, ...held.filter(({ messageId }) => messageId === undefined)];
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadCommentsSuccess, (state, { docId, convId, messages }) =>
    edit(state, docId, (all) => renew(all, messages), convId),
  );
  on(actions.sentComment, (state, comment) => edit(state, comment.docId, (all) => [...all, echoOf(comment, all)]));
  on(actions.commentAccepted, (state, { docId, localId, messageId }) =>
    edit(state, docId, (all) =>
      all.map((comment) => (comment.localId === localId ? { ...comment, messageId } : comment)),
    ),
  );
  on(actions.takeBackComment, (state, { docId, localId }) =>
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
  /** Null until they are loaded. */
  messagesByDocId: (state: Root, docId: string) => thread(state, docId)?.messages ?? null,
  messageChildren: (state: Root, docId: string, messageId: string) =>
    thread(state, docId)?.messages.find((comment) => comment.messageId === messageId)?.children ?? NO_COMMENTS,
  convId: (state: Root, docId: string) => thread(state, docId)?.convId,
  commentByMessageId: (state: Root, docId: string, messageId: string) =>
    thread(state, docId)?.flatMessages.find((comment) => comment.messageId === messageId),
  /** How many there are: `recorded` by the document, until they are loaded. */
  count(state: Root, docId: string, recorded: number) {
    const { isLoaded, flatMessages = NO_COMMENTS } = thread(state, docId) ?? {};
    return isLoaded
      ? flatMessages.length
      : recorded + flatMessages.filter(({ messageId }) => messageId === undefined).length;
  },
  /** Null until they are loaded. */
  flatMessages: (state: Root, docId: string) => thread(state, docId)?.flatMessages ?? null,
};
