import { HOUR } from '../../time.ts';
import { lot } from '../colleagues.ts';
import type { Tags } from '../tags.ts';
import { numberOf } from './content.ts';
import type { Document } from './document.ts';

const KINDS: readonly string[] = ['lesson', 'insight', 'card', 'battle', 'poll'];
/** One in so many documents is being changed. */
const SHARE = 5;

/** The states that the back office is working on: for one country each, or the master copy that the countries' are made from. */
export function makeDrafts(documents: readonly Document[], tags: Tags): Document[] {
  const places = ['France', 'France', 'France', 'United Kingdom', 'Master copy'].map((title) => tags.named(title));
  return documents
    .filter(({ type, docId }) => KINDS.includes(type) && lot(numberOf(docId), 20, SHARE) === 0)
    .map((document, index) => ({
      ...document,
      title: { en: `${document.title.en} (new version)`, fr: `${document.title.fr} (nouvelle version)` },
      tags: [...document.tags, places[lot(numberOf(document.docId), 21, places.length)]!],
      date: Date.now() - (index + 1) * 5 * HOUR,
      isDraft: true,
    }));
}
