import type { UserProfile } from '@/features/people/data/userRecord';
import { parseJson } from '@/src/core/parseJson';

/** The two reactions to a comment. `key` names the counts of `all` and `me`. */
export type ReactionKey = 'like' | 'dislike';
export type CommentReaction = { label: string; key: ReactionKey; id: number };
export const REACTIONS: readonly CommentReaction[] = [
  { label: '👍', key: 'like', id: 0 },
  { label: '👎', key: 'dislike', id: 1 },
];

/** A picture from the GIF service. */
export type CommentPicture = { url: string; dimensions: { width: number; height: number }; type: 'image' | 'sticker' };

/** What stands in a comment's `data`: words or a picture. */
export type CommentData = {
  isLocalized?: boolean;
  text?: string;
  attachement?: { payload: Pick<CommentPicture, 'url' | 'dimensions'> };
};

type Counts = Readonly<Record<ReactionKey, number>>;

export type CommentRecord = {
  /** Missing while the back end does not have the comment yet: there is nothing to answer, like or delete then. */
  messageId?: string;
  /** Names a comment that was written on this phone, before and after the back end has it. */
  localId?: string;
  /** Written on this phone, and not yet come back with the others. */
  isEcho?: true;
  date: string;
  user?: { userId: string; profile?: UserProfile | null } | null;
  /** A JSON text, see `readComment`. */
  data: string;
  /** How many people gave each reaction, and whether the user did: 1 or 0. */
  all: Counts;
  me: Counts;
  /** What it answers. */
  messageParent?: { messageId: string; user?: { profile?: UserProfile | null } | null } | null;
  /** The answers to it, oldest first. */
  children?: readonly CommentRecord[];
};

export const readComment = ({ data }: Pick<CommentRecord, 'data'>): CommentData => parseJson<CommentData>(data, {});

/** A list key that lasts while the back end takes the comment. */
export const keyOfComment = ({ messageId, localId }: CommentRecord) => localId ?? messageId ?? '';

/**
 * Sorts a list with the newest first into comments and, below them, their answers, the oldest first. What this phone has just
 * written stands at the end of the list. An answer whose comment is not in the list has no place.
 */
export function toThreads(flatMessages: readonly CommentRecord[]): readonly CommentRecord[] {
  const answers = new Map<string, CommentRecord[]>();
  const comments: CommentRecord[] = [];
  for (const comment of flatMessages) {
    const parentId = comment.messageParent?.messageId;
    const list = parentId === undefined ? comments : (answers.get(parentId) ?? []);
    if (parentId !== undefined) answers.set(parentId, list);
    if (Boolean(comment.isEcho) === (parentId !== undefined)) list.push(comment);
    else list.unshift(comment);
  }
  return comments.map((comment) => {
    const children = comment.messageId === undefined ? undefined : answers.get(comment.messageId);
    return children ? { ...comment, children } : comment;
  });
}
