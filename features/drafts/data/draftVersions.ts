import type { Translate } from '@/src/core/translate';
import type { DraftDocument } from './documentDraft';
import type { DocumentDraftFilter } from './draftFilter';

const MASTER_COPY_TAG_ID = '1114';

/** Picks the first language selected in the filter, or else the user's language, or else the first version. */
export const inLanguage = <V extends { lang: string }>(
  versions: readonly V[],
  filter: DocumentDraftFilter,
  ownLang: string,
): V | undefined =>
  [filter.langs?.[0], ownLang].map((wanted) => versions.find(({ lang }) => lang === wanted)).find(Boolean) ??
  versions[0];

/** Moves the items that match the filter to the front, so that they stay visible if the row's text is cut off. */
const wantedFirst = <T>(items: readonly T[], isWanted: (item: T) => boolean) =>
  items.reduce<readonly T[]>((list, item) => (isWanted(item) ? [item, ...list] : [...list, item]), []);

/** A draft's countries and languages. */
export function infoLine({ versions }: DraftDocument, filter: DocumentDraftFilter, t: Translate): string {
  const { tags = [], tagsAdmin = [] } = versions[0] ?? {};
  const filteredTags = Object.values(filter.tags ?? {}).flat();
  const countries = wantedFirst(tags, ({ tagId }) => filteredTags.includes(String(tagId))).map(({ title }) => t(title));
  const isMasterCopy = countries.length === 0 && tagsAdmin.some(({ tagId }) => String(tagId) === MASTER_COPY_TAG_ID);
  const languages = wantedFirst(versions, ({ lang }) => filter.langs?.includes(lang) === true).map(({ lang }) =>
    t(lang),
  );
  return [isMasterCopy ? t('doctype_master') : countries.join(', '), languages.join(', ')].filter(Boolean).join(' - ');
}
