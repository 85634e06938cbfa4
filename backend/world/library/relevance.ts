import { fold } from '../search.ts';
import type { Document } from './document.ts';

/** Words that say nothing about the subject, in both languages. */
const EMPTY_WORDS = new Set(
  `the and for with what that this does not you your can how are was has have had will from they them she her his him who why when which there their our out about into than then too very any all may more some but one use get make give put say tell want need customer customers
  les des une est que qui dans pour sur avec pas par quoi quel quelle quels quelles son ses mon mes ton tes leur leurs aux elle elles ils nous vous ont sont fait faire peut peux comment pourquoi quand ce cette ces plus tout tous toute toutes sans mais donc car client cliente clients utiliser mettre dire veut besoin`
    .split(/\s+/)
    .filter(Boolean),
);
/** So many letters tell a word from its plural and its relatives: "cleanse", "cleanser", "cleansing". */
const STEM = 6;

export const stemsOf = (text: string): string[] => [
  ...new Set(
    fold(text)
      .split(/[^\p{L}\p{N}]+/u)
      .filter((word) => word.length > 2 && !EMPTY_WORDS.has(word))
      .map((word) => word.slice(0, STEM).replace(/[sx]$/, '')),
  ),
];

type Entry = { document: Document; weights: Map<string, number> };
export type Match = { document: Document; score: number };

/** How much of a question's weight a document has to cover to count as an answer to it. */
const ENOUGH = 0.4;
const WORTH_OF_A_TAG = 1.5;

/** Finds what fits a question by its words, the rarer the weightier, and by its tags; in all languages at once. */
export class Relevance {
  private readonly entries = new Map<Document, Entry>();
  private readonly counts = new Map<string, number>();

  /** Call it again after a change of the document. */
  add(document: Document) {
    this.remove(document);
    const weights = new Map<string, number>();
    const weigh = (texts: readonly string[], weight: number) => {
      for (const stem of texts.flatMap(stemsOf)) weights.set(stem, Math.max(weight, weights.get(stem) ?? 0));
    };
    weigh(Object.values(document.title), 2);
    weigh(
      document.tags.flatMap(({ title }) => Object.values(title)),
      2,
    );
    weigh([...Object.values(document.summary), ...(document.question?.answers ?? []).flatMap(({ text }) => Object.values(text))], 1);
    for (const stem of weights.keys()) this.counts.set(stem, (this.counts.get(stem) ?? 0) + 1);
    this.entries.set(document, { document, weights });
  }

  remove(document: Document) {
    for (const stem of this.entries.get(document)?.weights.keys() ?? []) this.counts.set(stem, this.counts.get(stem)! - 1);
    this.entries.delete(document);
  }

  /** The best first; nothing that only shares a common word. */
  find(question: string, tagIds: readonly string[]): Match[] {
    /** A word that no document knows says less about the question than a rare one. */
    const rarity = (stem: string) => {
      const count = this.counts.get(stem) ?? 0;
      return Math.log(1 + this.entries.size / (1 + count)) / (count ? 1 : 2);
    };
    const wanted = stemsOf(question).map((stem) => ({ stem, worth: rarity(stem) }));
    const total = wanted.reduce((sum, { worth }) => sum + worth, 0);
    const matches: Match[] = [];
    for (const { document, weights } of this.entries.values()) {
      const met = wanted.filter(({ stem }) => weights.has(stem));
      const covered = met.reduce((sum, { worth }) => sum + worth, 0);
      if (covered === 0 || covered < ENOUGH * total) continue;
      const shared = document.tags.filter(({ tagId }) => tagIds.includes(tagId)).length;
      const weight = met.reduce((sum, { stem, worth }) => sum + worth * weights.get(stem)!, 0);
      matches.push({ document, score: (weight * covered) / total + WORTH_OF_A_TAG * shared });
    }
    return matches.sort((one, other) => other.score - one.score);
  }
}
