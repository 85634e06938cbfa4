import { HOUR } from '../../time.ts';
import { seededRandom } from '../colleagues.ts';
import type { Tags } from '../tags.ts';
import { hashOf } from './content.ts';
import type { Document } from './document.ts';

const KINDS: readonly string[] = ['lesson', 'insight', 'card', 'battle', 'poll'];
/** About one in five demo documents gets an unpublished draft. */
const DRAFT_EVERY = 5;

/** Creates demo drafts for the back office. Each draft has a country tag, or "Master copy" for all countries. */
export function makeDrafts(documents: readonly Document[], tags: Tags): Document[] {
  const places = ['France', 'France', 'France', 'United Kingdom', 'Master copy'].map((title) => tags.named(title));
  return documents
    .filter(({ type, docId }) => KINDS.includes(type) && seededRandom(hashOf(docId), 20, DRAFT_EVERY) === 0)
    .map((document, index) => ({
      ...document,
      title: { en: `${document.title.en} (new version)`, fr: `${document.title.fr} (nouvelle version)` },
      tags: [...document.tags, places[seededRandom(hashOf(document.docId), 21, places.length)]!],
      date: Date.now() - (index + 1) * 5 * HOUR,
      isDraft: true,
    }));
}
