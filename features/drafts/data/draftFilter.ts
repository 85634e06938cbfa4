import type { ChosenTag } from '@/features/people/data/meTags';
import { without } from '@/src/core/objects';
import type { VariablesOf } from '@/src/services/graphql';
import type { LOAD_DRAFTS } from './drafts.graphql';

type List = readonly string[];

/** The filter of the drafts list. A missing field gets its default value from the GraphQL query `LOAD_DRAFTS`. */
export type DocumentDraftFilter = {
  readonly langs?: List;
  readonly types?: List;
  /** The selected kinds of card, such as story or quiz. Selecting one also adds "card" to `types`. */
  readonly pageTypes?: List;
  /** The selected tag ids by tag cluster, e.g. countries. The key "master" has the tag of drafts without a country. */
  readonly tags?: Readonly<Record<string, List>>;
  readonly workflows?: List;
  readonly excludeTagIds?: List;
  /** Drafts to list: "market" (for a country, the default), "master" (without a country) or "marketType_none" (all). */
  readonly master?: string;
  readonly defaultMaster?: string;
};

export type FilterPath = readonly [Exclude<keyof DocumentDraftFilter, 'tags'>] | readonly ['tags', string];
/** A value for a filter field. Null removes the field. */
export type FilterValue = List | string | null;
export type FilterChange = readonly [path: FilterPath, value: FilterValue];

export const COUNTRY_CLUSTER = '2';
/** The tag of administrators who manage all countries. */
export const GLOBAL_ADMIN_TAG = '8';

export const CARD_TYPES: List = ['peanut', 'feedQuizz'];
const OTHER_PAGE_TYPES = [
  'sliderFullScreen',
  'videoFullScreen',
  'article',
  'madLib',
  'dragAndDrop',
  'videoQuizz',
  'simpleQuizz',
  'poll',
  'battleQuiz',
];
/** The query lists the wanted page types. The user selects only kinds of card: add those of all other documents. */
const getPageTypes = (selected: List = CARD_TYPES) => [...OTHER_PAGE_TYPES, ...selected];

/** Resets the choice between drafts with and without a country to the default: only drafts with a country. */
export const CLEAR_CRITERION: readonly FilterChange[] = [
  [['workflows'], null],
  [['excludeTagIds'], null],
  [['tags', 'master'], null],
  [['master'], null],
];

/** True if only drafts without a country ("master copies") are listed. Selected countries are then ignored. */
export const isForMasters = ({ master }: DocumentDraftFilter) => master?.includes('master') === true;

export function listAt(filter: DocumentDraftFilter, [key, clusterId]: FilterPath): List {
  const value = key === 'tags' ? filter.tags?.[clusterId] : filter[key];
  return typeof value === 'object' ? value : [];
}

export function withValue(
  filter: DocumentDraftFilter,
  [key, clusterId]: FilterPath,
  value: FilterValue,
): DocumentDraftFilter {
  const set = (record: object, name: string, entry: unknown) =>
    entry === null ? without(record as Record<string, unknown>, name) : { ...record, [name]: entry };
  if (key !== 'tags') return set(filter, key, value);
  const tags = set(filter.tags ?? {}, clusterId, value);
  return set(filter, 'tags', Object.keys(tags).length > 0 ? tags : null);
}

/** The list with a value added or removed, or null when that leaves it empty. */
export function toggled(list: List, value: string, isChosen: boolean): List | null {
  const values = [...list.filter((other) => other !== value), ...(isChosen ? [value] : [])];
  return values.length > 0 ? values : null;
}

/** Administrators start with the drafts of their own countries, global administrators with those of all countries. */
export function firstFilter(tags: readonly ChosenTag[]): DocumentDraftFilter {
  const filter = { defaultMaster: 'market' };
  if (tags.some(({ tagId }) => tagId === GLOBAL_ADMIN_TAG)) return filter;
  return {
    ...filter,
    tags: {
      [COUNTRY_CLUSTER]: tags
        .filter(({ clusterId }) => String(clusterId) === COUNTRY_CLUSTER)
        .map(({ tagId }) => tagId),
    },
  };
}

export function toVariables(filter: DocumentDraftFilter, search: string) {
  const { langs, types, pageTypes, tags = {}, workflows, excludeTagIds } = filter;
  const tagMultipleIntersectIds = Object.entries(tags)
    .filter(([key]) => !(key === COUNTRY_CLUSTER && isForMasters(filter)))
    .map(([, tagIds]) => ({ tagIds }));
  return {
    search,
    langs,
    types,
    pageTypes: getPageTypes(pageTypes),
    workflows,
    excludeTagIds,
    tagMultipleIntersectIds,
  } as VariablesOf<typeof LOAD_DRAFTS>;
}

export type Chip = { path: FilterPath; value: string };

/** The chips that show the active drafts filter: one for each value that the user added to the initial filter. */
export function chipsOf(filter: DocumentDraftFilter, initial: DocumentDraftFilter): Chip[] {
  const added = (path: FilterPath) =>
    listAt(filter, path).flatMap((value) =>
      value === 'card' || listAt(initial, path).includes(value) ? [] : { path, value },
    );
  return [
    ...added(['types']),
    ...added(['pageTypes']),
    ...added(['langs']),
    ...(filter.master ? [{ path: ['master'] as const, value: filter.master }] : []),
    ...Object.keys(filter.tags ?? {}).flatMap((key) => (key === 'master' ? [] : added(['tags', key]))),
  ];
}
