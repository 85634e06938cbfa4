import { fold } from '../search.ts';
import type { Document } from './document.ts';

/** English and French stop words, which the search ignores. */
const STOP_WORDS = new Set(
  `the and for with what that this does not you your can how are was has have had will from they them she her his him who why when which there their our out about into than then too very any all may more some but one use get make give put say tell want need customer customers suit suits goes good best right help find recommend should would could does offer
  les des une est que qui dans pour sur avec pas par quoi quel quelle quels quelles son ses mon mes ton tes leur leurs aux elle elles ils nous vous ont sont fait faire peut peux comment pourquoi quand ce cette ces plus tout tous toute toutes sans mais donc car client cliente clients utiliser mettre dire veut besoin convient conviennent conseiller recommander offrir bon bonne meilleur meilleure trouver aider faut`
    .split(/\s+/)
    .filter(Boolean),
);
/** Words are stemmed by cutting them to this length, so that "cleanse", "cleanser" and "cleansing" match. */
const STEM_LENGTH = 6;

const stemOf = (word: string) => word.slice(0, STEM_LENGTH).replace(/[sx]$/, '');

/** Synonyms, one group per line. */
const SYNONYMS = `pregnant pregnancy expecting enceinte grossesse
  wrinkle rides ridules
  pimple spots acne boutons imperfections
  remove removing enlever retirer demaquiller
  lipstick rouge
  perfume fragrance scent parfum senteur
  sunscreen spf solaire
  refund return retour rembourser echanger
  present gift cadeau
  price expensive cheap discount prix cher remise`
  .split('\n')
  .map((line) => line.trim().split(/\s+/).map(stemOf));
const meanings = new Map(SYNONYMS.flatMap((stems) => stems.map((stem) => [stem, stems[0]!])));

export const stemsOf = (text: string): string[] => [
  ...new Set(
    fold(text)
      .split(/[^\p{L}\p{N}]+/u)
      .filter((word) => word.length > 2 && !STOP_WORDS.has(word))
      .map(stemOf)
      .map((stem) => meanings.get(stem) ?? stem),
  ),
];

/** Collects all texts in a page's data, in all languages. */
function wordsOf(data: unknown): string[] {
  if (typeof data !== 'object' || data === null) return [];
  if ('en' in data && typeof data.en === 'string') return Object.values(data as Record<string, string>);
  return Object.values(data).flatMap(wordsOf);
}

type Weights = ReadonlyMap<string, number>;
/** A document in the search index. `head` has the weighted words of the title, tags, summary and answers. */
type Entry = { document: Document; head: Weights; pages: readonly Weights[] };
export type Match = { document: Document; score: number };

/** How much of a question's words (rare ones count more) a match must contain: in its `head`, or on a single page. */
const [MIN_COVERAGE, MIN_PAGE_COVERAGE] = [0.4, 0.6];
const SHARED_TAG_BOOST = 0.5;

function weigh(parts: readonly (readonly [texts: readonly string[], weight: number])[]): Map<string, number> {
  const weights = new Map<string, number>();
  for (const [texts, weight] of parts)
    for (const stem of texts.flatMap(stemsOf)) weights.set(stem, Math.max(weight, weights.get(stem) ?? 0));
  return weights;
}

/** Finds the documents that fit a question, by their words and tags in all languages. */
export class Relevance {
  private readonly entries = new Map<Document, Entry>();
  private readonly counts = new Map<string, number>();

  /** Indexes a document. Call it again after the document changes. */
  add(document: Document) {
    this.remove(document);
    const { title, tags, summary, question, pages } = document;
    const head = weigh([
      [Object.values(title), 2],
      [tags.flatMap((tag) => Object.values(tag.title)), 2],
      [[...Object.values(summary), ...(question?.answers ?? []).flatMap(({ text }) => Object.values(text))], 1],
    ]);
    this.entries.set(document, { document, head, pages: pages.map(({ data }) => weigh([[wordsOf(data), 1]])) });
    this.count(document, 1);
  }

  remove(document: Document) {
    this.count(document, -1);
    this.entries.delete(document);
  }

  /** Adds a document to the word counts (`change` is 1), or removes it from them (`change` is -1). */
  private count(document: Document, change: number) {
    for (const stem of this.entries.get(document)?.head.keys() ?? [])
      this.counts.set(stem, (this.counts.get(stem) ?? 0) + change);
  }

  /** Returns the matching documents, best first. A long question needs more than one frequent word in common. */
  find(question: string, tagIds: readonly string[]): Match[] {
    /** Rare words count more than frequent words. Unknown words count only half, so that they do not dominate. */
    const rarity = (stem: string) => {
      const count = this.counts.get(stem) ?? 0;
      return Math.log(1 + this.entries.size / (1 + count)) / (count ? 1 : 2);
    };
    const wanted = stemsOf(question).map((stem) => ({ stem, worth: rarity(stem) }));
    const total = wanted.reduce((sum, { worth }) => sum + worth, 0);
    const scoreOf = (weights: Weights, enough: number) => {
      const met = wanted.filter(({ stem }) => weights.has(stem));
      const covered = met.reduce((sum, { worth }) => sum + worth, 0);
      if (covered === 0 || covered < enough * total) return 0;
      return met.reduce((sum, { stem, worth }) => sum + worth * weights.get(stem)!, 0) * (covered / total) ** 2;
    };
    const matches: Match[] = [];
    for (const { document, head, pages } of this.entries.values()) {
      const score = Math.max(scoreOf(head, MIN_COVERAGE), ...pages.map((page) => scoreOf(page, MIN_PAGE_COVERAGE)));
      const shared = document.tags.filter(({ tagId }) => tagIds.includes(tagId)).length;
      if (score > 0) matches.push({ document, score: score + SHARED_TAG_BOOST * shared });
    }
    return matches.sort((one, other) => other.score - one.score);
  }
}
