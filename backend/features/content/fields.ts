import type { Context } from '../../backend.ts';
import type { Document, Version } from '../../world/library/document.ts';
import type { Library } from '../../world/library/library.ts';

const bit = (isTrue: boolean) => (isTrue ? 1 : 0);

/** Resolvers for the fields that a document's preview and the full document have in common. */
export const documentFields = {
  tags: ({ document }: Version, { clusterIds }: { clusterIds?: string[] | null }) =>
    document.tags.filter(({ cluster }) => !clusterIds || clusterIds.includes(cluster.clusterId)),
  all: ({ document }: Version) => document,
  me: ({ document }: Version) => document,
};

/** Resolvers for a full document: the fields of its preview, the user's permissions and the attachments. */
export const readingFields = (library: Library) => ({
  ...documentFields,
  /** The permission `createMemo` allows writing a note. Every user has it for every document. */
  grants: () => [{ name: 'createMemo', value: true }],
  attachment: ({ document, lang }: Version) => library.attachmentsOf(document, lang),
});

/** Resolvers for a document's like count and the user's own like, bookmark and quiz answer. */
export const markFields = ({ marks }: Library) => ({
  DocumentTotals: { vote: (document: Document) => marks.likesOf(document) },
  DocumentMarks: {
    vote: ({ docId }: Document, _args: unknown, { user }: Context) => bit(marks.of(user).liked.has(docId)),
    bookmark: ({ docId }: Document, _args: unknown, { user }: Context) => bit(marks.of(user).bookmarks.has(docId)),
    quizzAnswer: ({ docId }: Document, _args: unknown, { user }: Context) =>
      marks.of(user).answers.get(docId)?.position,
    quizzAnswerParams: ({ docId }: Document, _args: unknown, { user }: Context) =>
      marks.of(user).answers.get(docId)?.params,
  },
});
