import type { ChosenTag } from '@/features/people/data/meTags';
import { without } from '@/src/core/objects';
import type { VariablesOf } from '@/src/services/graphql';
import type { LOAD_DRAFTS } from './drafts.graphql';

type List = readonly string[];

/** An absent field is not sent, so that the query's default applies. An empty list replaces that default. */
export type DocumentDraftFilter = {
  readonly langs?: List;
  readonly types?: List;
  /** Card page types; `types` holds "card" whenever there is one. */
  readonly pageTypes?: List;
  /** Tag ids by cluster id, and under "master" those of the chosen workflow criterion. */
  readonly tags?: Readonly<Record<string, List>>;
  readonly workflows?: List;
  readonly excludeTagIds?: List;
  /** The name of the chosen workflow criterion; `defaultMaster` counts as chosen without one. */
  readonly master?: string;
  readonly defaultMaster?: string;
};

export type FilterPath = readonly [Exclude<keyof DocumentDraftFilter, 'tags'>] | readonly ['tags', string];
/** Null removes the entry. */
export type FilterValue = List | string | null;
export type FilterChange = readonly [path: FilterPath, value: FilterValue];

export const COUNTRY_CLUSTER = '2';
/** The tag of administrators who look after every country. */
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
/** Choosing card page types narrows only the cards. */
const getPageTypes = (selected: List = CARD_TYPES) => [...OTHER_PAGE_TYPES, ...selected];

/** Takes back the chosen workflow criterion. */
export const CLEAR_CRITERION: readonly FilterChange[] = [
  [['workflows'], null],
  [['excludeTagIds'], null],
  [['tags', 'master'], null],
  [['master'], null],
];

/** Master copies belong to no country, so a country does not narrow them. */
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

/** Administrators start with the drafts of their own countries. */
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

/** The values that were added to the initial filter. "card" has no chip: its page types have. */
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
