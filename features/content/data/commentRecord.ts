import type { UserProfile } from '@/features/people/data/userRecord';
import { parseJson } from '@/src/core/parseJson';

export type ReactionKey = 'like' | 'dislike';
export type CommentReaction = { label: string; key: ReactionKey; id: number };
export const REACTIONS: readonly CommentReaction[] = [
  { label: '👍', key: 'like', id: 0 },
  { label: '👎', key: 'dislike', id: 1 },
];

/** An image from the GIF service. */
export type CommentPicture = { url: string; dimensions: { width: number; height: number }; type: 'image' | 'sticker' };

/** A comment's parsed `data`: text or an image. */
export type CommentData = {
  isLocalized?: boolean;
  text?: string;
  attachement?: { payload?: Pick<CommentPicture, 'url' | 'dimensions'> | null } | null;
};

type Counts = Readonly<Record<ReactionKey, number>>;

export type CommentRecord = {
  /** Missing until the back end accepts the comment. Until then it cannot be replied to, liked or deleted. */
  messageId?: string;
  /** The id of a comment written on this device. It stays the same after the back end accepts the comment. */
  localId?: string;
  /** True for an optimistic comment, until a reload replaces it with the back end's copy. */
  isOptimistic?: true;
  /** When the back end accepted an optimistic comment, by the device's clock. */
  acceptedAt?: number;
  date: string;
  user?: { userId: string; profile?: UserProfile | null } | null;
  /** A JSON string. Parse it with `readComment`. */
  data: string;
  /** `all` counts each reaction over all users. `me` is 1 if the signed-in user gave the reaction, else 0. */
  all: Counts;
  me: Counts;
  /** The comment that this one replies to. */
  messageParent?: { messageId: string; user?: { profile?: UserProfile | null } | null } | null;
  /** The comment's replies, oldest first. */
  children?: readonly CommentRecord[];
};

export const readComment = ({ data }: Pick<CommentRecord, 'data'>): CommentData => parseJson<CommentData>(data, {});

/** Whether two records show the same content by the same author, as a comment or as a reply to the same comment. */
export function hasSameContent(one: CommentRecord, other: CommentRecord): boolean {
  const [{ text, attachement }, shown] = [readComment(one), readComment(other)];
  return (
    one.user?.userId === other.user?.userId &&
    one.messageParent?.messageId === other.messageParent?.messageId &&
    text === shown.text &&
    attachement?.payload?.url === shown.attachement?.payload?.url
  );
}

/** A list key that does not change when an optimistic comment gets its server id. */
export const keyOfComment = ({ messageId, localId }: CommentRecord) => localId ?? messageId ?? '';

/** Groups comments into threads, newest thread first. The replies in a thread are sorted oldest first. */
export function toThreads(flatMessages: readonly CommentRecord[]): readonly CommentRecord[] {
  const answers = new Map<string, CommentRecord[]>();
  const comments: CommentRecord[] = [];
  for (const comment of flatMessages) {
    const parentId = comment.messageParent?.messageId;
    const list = parentId === undefined ? comments : (answers.get(parentId) ?? []);
    if (parentId !== undefined) answers.set(parentId, list);
    if (Boolean(comment.isOptimistic) === (parentId !== undefined)) list.push(comment);
    else list.unshift(comment);
  }
  return comments.map((comment) => {
    const children = comment.messageId === undefined ? undefined : answers.get(comment.messageId);
    return children ? { ...comment, children } : comment;
  });
}
