import { HOUR } from '../../time.ts';
import { lot } from '../colleagues.ts';
import type { Tags } from '../tags.ts';
import { numberOf } from './content.ts';
import type { Document } from './document.ts';

const KINDS: readonly string[] = ['lesson', 'insight', 'card', 'battle', 'poll'];
/** One in this many documents has a demo draft. */
const SHARE = 5;

/** Creates the back office's demo drafts. Each is tagged with a country or as the master copy. */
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
