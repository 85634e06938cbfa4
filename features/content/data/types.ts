/** TypeScript types for documents (lessons, insights, cards and so on). All ids are integers in string form. */
import type { UserRecord } from '@/features/people/data/userRecord';
import type { introspection } from '@/schema/introspection';

export type DocType = introspection['types']['DocTypeEnum']['enumValues'];

/** The author of a document, a question or an answer. Their name and avatar are in `profile`. */
export type DocumentAuthor = UserRecord;

export type Question = { questionId: string; title: string; author?: DocumentAuthor | null };
/** An answer to a question. A private answer is visible only to the user who asked. */
export type Answer = { answerId: string; title: string; author?: DocumentAuthor | null };

/** A document's like and comment counts. */
export type DocumentTotals = { vote?: number | null; comment?: number | null };
/** The signed-in user's like (`vote`), bookmark and quiz answer for a document. Like and bookmark are 1 or 0. */
export type DocumentMarks = {
  vote?: number | null;
  bookmark?: number | null;
  quizzAnswer?: number | null;
  quizzAnswerParams?: string | null;
};

/** A document's like, bookmark and counts in a response. If a field is missing, the stored value stays unchanged. */
export type DocumentWithStatus = {
  docId: string;
  langId?: number | null;
  all?: DocumentTotals | null;
  me?: DocumentMarks | null;
};

/** A document's last comment, shown below its card. `data` is a JSON string, see `CommentData`. */
export type LastComment = {
  messageId: string;
  user?: { profile?: UserRecord['profile'] } | null;
  date: string;
  data: string;
  all?: { vote: number } | null;
  /** The app's language when the comment was loaded: the back end translates comments. */
  lang?: string;
};

/** A document preview for lists and chat. Its likes and counts go stale: read them from the `document` slice. */
export type Thumb = DocumentWithStatus & {
  type: DocType;
  title: string;
  /** Despite the name, the document's subtitle. */
  shortBio?: string | null;
  summary?: string | null;
  updateDate: string;
  picCard?: string | null;
  picThumb?: string | null;
  picCover?: string | null;
  videoCover?: string | null;
  author?: DocumentAuthor | null;
  comments?: { conversationId: string; lastMessageId?: string | null; message?: LastComment } | null;
  /** For a document of type `card`: the template key, and the template's data as a JSON string. */
  card?: { template: string; data: string } | null;
  question?: Question | null;
  answers?: readonly Answer[] | null;
  /** The expert whom a question is addressed to. */
  recipient?: { userId: string } | null;
  /** The day on which the document was last loaded, in days since the epoch. See `today`. */
  seenOn?: number;
};

/** Today, in days since the epoch. Stored with each loaded document, because the device keeps only the newest ones. */
export const today = () => Math.floor(Date.now() / 86_400_000);

/** A document loaded by id. `question` is null unless the document is a question or an answer. */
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

/** One page of an article (insight), with the parsed data that its template renders. */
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
  /** The user's permissions for this article, e.g. "createMemo" for writing a note. */
  grants?: readonly { name: string; value: unknown }[] | null;
  all?: DocumentTotals | null;
  me?: DocumentMarks | null;
  /** The pages in reading order. */
  pages: readonly DocumentPage[];
  attachment: readonly Attachment[];
  /** When the user last opened the article (insight). */
  openedAt?: number;
};
