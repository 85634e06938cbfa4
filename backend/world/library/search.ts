import type { Language } from '../../localize.ts';
import { fold } from '../search.ts';
import { type Document, versionOf } from './document.ts';

export type DocumentSearch = {
  search?: string | null;
  types?: readonly string[] | null;
  pageTypes?: readonly string[] | null;
  tagIds?: readonly string[] | null;
  tagMultipleIntersectIds?: readonly { tagIds: readonly string[] }[] | null;
  datePublish?: { after?: string | null; before?: string | null } | null;
};

/** Splits a text into lower-case words without accents or punctuation. */
export const toWords = (text: string) =>
  fold(text)
    .split(/[^\p{L}\p{N}]+/u)
    .filter(Boolean);

/** Caches each document's search text. Every word is preceded by a space, which allows matching word prefixes. */
const searchTexts = new WeakMap<object, string>();

function textOf(document: Document, language: Language): string {
  const version = versionOf(document, language);
  let words = searchTexts.get(version);
  if (words === undefined) {
    const answers = document.question?.answers.map(({ text }) => text[language]) ?? [];
    const tags = document.tags.map(({ title }) => title[language]);
    words = ` ${toWords([version.title, version.shortBio, version.summary, ...answers, ...tags].join(' ')).join(' ')}`;
    searchTexts.set(version, words);
  }
  return words;
}

const hasOne = ({ tags }: Document, tagIds: readonly string[] | null | undefined) =>
  !tagIds?.length || tags.some(({ tagId }) => tagIds.includes(tagId));

/** Builds a filter for documents. Without `types`, it accepts all types except answers and notes. */
export function matches(wanted: DocumentSearch, language: Language): (document: Document) => boolean {
  const words = toWords(wanted.search ?? '');
  const { types, pageTypes, tagIds, tagMultipleIntersectIds, datePublish } = wanted;
  const after = datePublish?.after ? Date.parse(datePublish.after) : -Infinity;
  const before = datePublish?.before ? Date.parse(datePublish.before) : Infinity;
  return (document) =>
    (types?.length ? types.includes(document.type) : !['answer', 'note'].includes(document.type)) &&
    (document.type !== 'card' || !pageTypes?.length || pageTypes.includes(document.pages[0]?.type ?? '')) &&
    document.date >= after &&
    document.date <= before &&
    hasOne(document, tagIds) &&
    (tagMultipleIntersectIds ?? []).every((entry) => hasOne(document, entry.tagIds)) &&
    words.every((word) => textOf(document, language).includes(` ${word}`));
}
