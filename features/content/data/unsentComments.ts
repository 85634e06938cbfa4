/** Handles comments that failed to send: text returns to the input, an image gets a retry button above the input. */
import * as me from '@/features/people/data/me';
import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { commentForm, commentFormKey } from './commentChanges';
import { type CommentRecord, readComment } from './commentRecord';
import { actions, type CommentContent, type CommentsState, selectors as comments } from './comments';

type Root = Parameters<typeof commentForm.all>[0] & { comments: CommentsState };
type Unsent = { about: string; docId: string; parentId: string; localId: string; content: CommentContent };

/** All drafts and all submitted but unconfirmed comments, oldest first. */
const allUnsent = (state: Root): readonly Unsent[] =>
  Object.entries(commentForm.all(state)).map(([about, content]) => {
    const [docId = '', parentId = '', localId = ''] = about.split(' ');
    return { about, docId, parentId, localId, content };
  });

const isPending = ({ comments }: Root, { docId, localId }: Unsent) =>
  comments.byDocument[docId]?.flatMessages.some(
    (comment) => comment.localId === localId && comment.messageId === undefined,
  ) ?? false;

const isFailedImage = (state: Root, unsent: Unsent) => unsent.content.file !== undefined && !isPending(state, unsent);

export const selectors = {
  /** At startup: the texts that were still being sent when the app was closed. */
  interruptedTexts: (state: Root) =>
    allUnsent(state).filter(
      (unsent) => unsent.localId !== '' && unsent.content.text !== undefined && !isPending(state, unsent),
    ),
  /** The `commentForm` keys of images that failed to send, one per line: an array would cause re-renders. */
  failedImages: (state: Root, docId: string, parentId = '') =>
    allUnsent(state)
      .filter((unsent) => unsent.docId === docId && unsent.parentId === parentId && isFailedImage(state, unsent))
      .map(({ about }) => about)
      .join('\n'),
  /** The id of a comment that has a draft reply or a failed reply. */
  unsentReplyParentId: (state: Root, docId: string): string | undefined =>
    allUnsent(state).find(
      (unsent) =>
        unsent.docId === docId &&
        unsent.parentId &&
        ((unsent.content.text && !unsent.localId) || isFailedImage(state, unsent)),
    )?.parentId,
};

/** Puts the texts of unsent comments back in an input, ahead of any text typed there since. */
function* restoreToInput(forms: readonly Unsent[], field: string): Saga {
  const [first, ...others] = forms;
  if (!first) return;
  const written = yield* select(commentForm.written, field);
  const texts = [...forms.map(({ content }) => content.text), written?.text].filter(Boolean);
  // Move the first text with its idempotency key, so that sending it again cannot create a duplicate comment.
  yield* put(commentForm.move(first.about, field));
  for (const { about } of others) yield* put(commentForm.write(about));
  if (texts.length > 1) yield* put(commentForm.write(field, { text: texts.join('\n') }));
}

/** Puts a failed comment and all comments queued behind it back in the input, so that none is posted out of order. */
export function* restoreFailedText(docId: string, parentId = ''): Saga {
  const forms = (yield* select(allUnsent)).filter(
    (unsent) =>
      unsent.docId === docId &&
      unsent.parentId === parentId &&
      unsent.localId !== '' &&
      unsent.content.text !== undefined,
  );
  yield* restoreToInput(forms, commentFormKey(docId, parentId));
  for (const { localId } of forms) yield* put(actions.removeFailedComment(docId, localId));
}

/** The tolerated clock difference between the device and the back end. */
const CLOCK_SKEW_MS = 60_000;

/** Whether a seemingly failed comment was posted after all, and only the response was lost. */
function hasArrived(
  { parentId, content }: Unsent,
  sentAt: number,
  messages: readonly CommentRecord[],
  myId: string | null,
) {
  return messages.some((comment) => {
    const { text, attachement } = readComment(comment);
    return (
      comment.user?.userId === myId &&
      (comment.messageParent?.messageId ?? '') === parentId &&
      Date.parse(comment.date) > sentAt - CLOCK_SKEW_MS &&
      (content.file ? attachement?.payload?.url === content.file.url : text === content.text)
    );
  });
}

/** Drops failed comments that did reach the server. An unsent reply to a deleted comment becomes an unsent comment. */
export function* reconcileUnsent(docId: string, messages: readonly CommentRecord[]): Saga {
  const myId = yield* select(me.selectors.userId);
  // An earlier comment with the same text is no proof that this one has arrived.
  const acceptedIds = (yield* select(comments.flatMessages, docId))?.map((own) => own.localId && own.messageId);
  const others = messages.filter(({ messageId }) => !acceptedIds?.includes(messageId));
  for (const unsent of (yield* select(allUnsent)).filter((each) => each.docId === docId)) {
    const { about, parentId, localId, content } = unsent;
    if (yield* select(isPending, unsent)) continue;
    const sentAt = yield* select(commentForm.sentAt, about);
    if (sentAt !== undefined && hasArrived(unsent, sentAt, others, myId)) yield* put(commentForm.write(about));
    else if (parentId && !messages.some(({ messageId }) => messageId === parentId)) {
      if (content.file) yield* put(commentForm.move(about, commentFormKey(docId, '', localId)));
      else yield* restoreToInput([unsent], commentFormKey(docId));
    }
  }
}
