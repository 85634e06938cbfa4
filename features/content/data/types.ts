/** Documents as the app knows them. Ids are text, whole numbers in it. */
import type { UserRecord } from '@/features/people/data/userRecord';
import type { introspection } from '@/schema/introspection';

export type DocType = introspection['types']['DocTypeEnum']['enumValues'];

/** Who wrote a document, a question or an answer: `userId`, `shortBio`, `userGrants`, and names and picture in `profile`. */
export type DocumentAuthor = UserRecord;

export type Question = { questionId: string; title: string; author?: DocumentAuthor | null };
/** A private one is for who asked alone. */
export type Answer = { answerId: string; title: string; author?: DocumentAuthor | null };

/** How many people like and have commented a document. */
export type DocumentTotals = { vote?: number | null; comment?: number | null };
/** What the signed-in user has done with it. Like and bookmark are 1 or 0; the answer to a quiz is its place, and its JSON text. */
export type DocumentMarks = {
  vote?: number | null;
  bookmark?: number | null;
  quizzAnswer?: number | null;
  quizzAnswerParams?: string | null;
};

/** What any list of documents carries for the status of each: a field that is not there leaves what is known. */
export type DocumentWithStatus = {
  docId: string;
  langId?: number | null;
  all?: DocumentTotals | null;
  me?: DocumentMarks | null;
};

/** The last comment, as it stands under a card. Its `data` is a JSON text, see `CommentData`. */
export type LastComment = {
  messageId: string;
  user?: { profile?: UserRecord['profile'] } | null;
  date: string;
  data: string;
  all?: { vote: number } | null;
};

/**
 * The short form of a document that lists, cards and references show. For likes, bookmarks and counts ask the `document` slice:
 * `all` and `me` are what the back end said when this was loaded.
 */
export type Thumb = DocumentWithStatus & {
  type: DocType;
  title: string;
  /** A line below the title. */
  shortBio?: string | null;
  summary?: string | null;
  updateDate: string;
  picCard?: string | null;
  picThumb?: string | null;
  picCover?: string | null;
  videoCover?: string | null;
  author?: DocumentAuthor | null;
  comments?: { conversationId: string; lastMessageId?: string | null; message?: LastComment } | null;
  /** What a document of type `card` shows: a template's key, and a JSON text with its data. */
  card?: { template: string; data: string } | null;
  question?: Question | null;
  answers?: readonly Answer[] | null;
  /** The expert whom a question waits for. */
  recipient?: { userId: string } | null;
  /** See `today`. */
  seenOn?: number;
};

/**
 * The day on which something came last. It belongs to what is stored, because the device keeps what has changed last: what is
 * seen every day must not go for having stayed the same.
 */
export const today = () => Math.floor(Date.now() / 86_400_000);

/** A document that was loaded by itself, for its texts, its question and its answers. */
export type DocumentRecord = {
  docId: string;
  type: DocType;
  title: string;
  shortBio?: string | null;
  summary?: string | null;
  picCover?: string | null;
  videoCover?: string | null;
  updateDate?: string | null;
  author?: DocumentAuthor | null;
  question?: Question | null;
  answers?: readonly Answer[] | null;
};

/** One page of an insight, ready for its template of the category "insight". */
export type DocumentPage = {
  pageId: string;
  index: number;
  type?: string | null;
  lang?: string | null;
  data: { template: string; data: unknown };
};

export type Attachment = { uploadId: string; name: string; link: string; type: string };

export type Insight = {
  insightId: string;
  type: DocType;
  langId: number;
  lang: string;
  title: string;
  summary?: string | null;
  updateDate: string;
  picCover?: string | null;
  picThumb?: string | null;
  picCard?: string | null;
  videoCover?: string | null;
  author?: DocumentAuthor | null;
  tags: readonly { tagId: string; title: string }[];
  /** What the user may do with it: "createMemo" is to write a note about it. */
  grants?: readonly { name: string; value: unknown }[] | null;
  all?: DocumentTotals | null;
  me?: DocumentMarks | null;
  /** In the order of reading. */
  pages: readonly DocumentPage[];
  attachment: readonly Attachment[];
  /** When it was opened last. */
  openedAt?: number;
};
