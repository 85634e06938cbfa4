/**
 * What people have written below documents and the back end may not have. A comment leaves its field under a name of its own, so
 * that the next one can be written meanwhile; when it cannot go out, its words stand in the field again. A picture waits beside it.
 */
import * as me from '@/features/people/data/me';
import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { aboutComment, commentForm } from './commentChanges';
import { type CommentRecord, readComment } from './commentRecord';
import { actions, type CommentContent, type CommentsState } from './comments';

type Root = Parameters<typeof commentForm.all>[0] & { comments: CommentsState };
type Unsent = { about: string; docId: string; parentId: string; localId: string; content: CommentContent };

/** All that stands in fields, and all that has left one, the oldest first. */
const allUnsent = (state: Root): readonly Unsent[] =>
  Object.entries(commentForm.all(state)).map(([about, content]) => {
    const [docId = '', parentId = '', localId = ''] = about.split(' ');
    return { about, docId, parentId, localId, content };
  });

const isOnItsWay = ({ comments }: Root, { docId, localId }: Unsent) =>
  comments.byDocument[docId]?.flatMessages.some(
    (comment) => comment.localId === localId && comment.messageId === undefined,
  ) ?? false;

const isStuckPicture = (state: Root, unsent: Unsent) => unsent.content.file !== undefined && !isOnItsWay(state, unsent);

export const selectors = {
  /** The pictures that could not go out as a comment, or as the answer to one: the names of their forms, one a line. */
  stuckPictures: (state: Root, docId: string, parentId = '') =>
    allUnsent(state)
      .filter((unsent) => unsent.docId === docId && unsent.parentId === parentId && isStuckPicture(state, unsent))
      .map(({ about }) => about)
      .join('\n'),
  /** A comment whose answer was written and has not left, or could not go out. */
  unsentAnswer: (state: Root, docId: string): string | undefined =>
    allUnsent(state).find(
      (unsent) =>
        unsent.docId === docId &&
        unsent.parentId &&
        ((unsent.content.text && !unsent.localId) || isStuckPicture(state, unsent)),
    )?.parentId,
};

/** Puts the words of these forms into a field, before what has been written there since. */
function* bringBack(forms: readonly Unsent[], field: string): Saga {
  const [first, ...others] = forms;
  if (!first) return;
  const written = yield* select(commentForm.written, field);
  const texts = [...forms.map(({ content }) => content.text), written?.text].filter(Boolean);
  // One that stands alone stays the same attempt: it may have arrived.
  yield* put(commentForm.move(first.about, field));
  for (const { about } of others) yield* put(commentForm.write(about));
  if (texts.length > 1) yield* put(commentForm.write(field, { text: texts.join('\n') }));
}

/** After a comment could not go out: neither do those that were written after it, so that none arrives before the other. */
export function* bringBackWords(docId: string, parentId = ''): Saga {
  const forms = (yield* select(allUnsent)).filter(
    (unsent) =>
      unsent.docId === docId &&
      unsent.parentId === parentId &&
      unsent.localId !== '' &&
      unsent.content.text !== undefined,
  );
  yield* bringBack(forms, aboutComment(docId, parentId));
  for (const { localId } of forms) yield* put(actions.takeBackComment(docId, localId));
}

/** What was on its way when the app was closed. */
export function* bringBackAll(): Saga {
  const gone = (yield* select(allUnsent)).filter(({ localId }) => localId !== '');
  for (const { docId, parentId, localId } of gone) {
    yield* bringBackWords(docId, parentId);
    yield* put(actions.takeBackComment(docId, localId));
  }
}

/** Milliseconds by which the clocks of a phone and the back end may differ. */
const CLOCKS = 60_000;

/** Whether a comment is in the list though its answer was lost. */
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
      Date.parse(comment.date) > sentAt - CLOCKS &&
      (content.file ? attachement?.payload.url === content.file.url : text === content.text)
    );
  });
}

/** A list has come: what has arrived need not be sent again, and an answer whose comment has gone becomes a comment. */
export function* compareUnsent(docId: string, messages: readonly CommentRecord[]): Saga {
  const myId = yield* select(me.selectors.userId);
  for (const unsent of (yield* select(allUnsent)).filter((each) => each.docId === docId)) {
    const { about, parentId, localId, content } = unsent;
    if (yield* select(isOnItsWay, unsent)) continue;
    const sentAt = yield* select(commentForm.sentAt, about);
    if (sentAt !== undefined && hasArrived(unsent, sentAt, messages, myId)) yield* put(commentForm.write(about));
    else if (parentId && !messages.some(({ messageId }) => messageId === parentId)) {
      if (content.file) yield* put(commentForm.move(about, aboutComment(docId, '', localId)));
      else yield* bringBack([unsent], aboutComment(docId));
    }
  }
}
