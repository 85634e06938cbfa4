import type { Translate } from '@/src/core/translate';
import type { DraftDocument, DraftVersion } from './documentDraft';
import { chosen, COUNTRIES, type DraftFilter } from './draftFilter';

const MASTER_COPY = '1114';

/** The version in the language that the list is filtered by, else in the user's own, else the first. */
export const inLanguage = <V extends { lang: string }>(versions: readonly V[], filter: DraftFilter, ownLang: string): V | undefined =>
  [chosen(filter, 'langs')[0], ownLang].map((wanted) => versions.find(({ lang }) => lang === wanted)).find(Boolean) ?? versions[0];

/** What the user looks for comes first, so that a line that is cut still shows it. */
const wantedFirst = <T>(items: readonly T[], isWanted: (item: T) => boolean) =>
  items.reduce<readonly T[]>((list, item) => (isWanted(item) ? [item, ...list] : [...list, item]), []);

/** Whom a draft is for: its countries, and its languages. */
export function placesOf({ versions }: DraftDocument, { tags, tagsAdmin }: DraftVersion, filter: DraftFilter, t: Translate): string {
  const countries = wantedFirst(tags, ({ tagId }) => chosen(filter, COUNTRIES).includes(tagId)).map(({ title }) => title);
  const isMasterCopy = countries.length === 0 && tagsAdmin.some(({ tagId }) => tagId === MASTER_COPY);
  const languages = wantedFirst(versions, ({ lang }) => chosen(filter, 'langs').includes(lang)).map(({ lang }) => t(lang));
  return [isMasterCopy ? t('doctype_master') : countries.join(', '), languages.join(', ')].filter(Boolean).join(' · ');
}
