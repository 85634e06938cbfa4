import type { Context } from '../../backend.ts';
import type { Document, Version } from '../../world/library/document.ts';
import type { Library } from '../../world/library/library.ts';

const bit = (isTrue: boolean) => (isTrue ? 1 : 0);

/** What is read of every document, whether it comes as a preview or to be read. The source is a `Version`. */
export const documentFields = {
  tags: ({ document }: Version, { clusterIds }: { clusterIds?: string[] | null }) =>
    document.tags.filter(({ cluster }) => !clusterIds || clusterIds.includes(cluster.clusterId)),
  all: ({ document }: Version) => document,
  me: ({ document }: Version) => document,
};

/** What only comes with a document that is opened to be read. */
export const readingFields = (library: Library) => ({
  ...documentFields,
  /** Everybody may write a note about what they read. */
  grants: () => [{ name: 'createMemo', value: true }],
  attachment: ({ document, lang }: Version) => library.attachmentsOf(document, lang),
});

/** Counts and the user's own marks; their source is the `Document`. */
export const markFields = ({ marks }: Library) => ({
  DocumentTotals: { vote: (document: Document) => marks.likesOf(document) },
  DocumentMarks: {
    vote: ({ docId }: Document, _args: unknown, { user }: Context) => bit(marks.of(user).liked.has(docId)),
    bookmark: ({ docId }: Document, _args: unknown, { user }: Context) => bit(marks.of(user).kept.has(docId)),
    quizzAnswer: ({ docId }: Document, _args: unknown, { user }: Context) =>
      marks.of(user).answers.get(docId)?.position,
    quizzAnswerParams: ({ docId }: Document, _args: unknown, { user }: Context) =>
      marks.of(user).answers.get(docId)?.params,
  },
});
