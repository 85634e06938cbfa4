import type { ChosenTag } from '@/features/people/data/meTags';
import { without } from '@/src/core/objects';
import type { VariablesOf } from '@/src/services/graphql';
import type { LOAD_DRAFTS } from './drafts.graphql';

type Variables = VariablesOf<typeof LOAD_DRAFTS>;

/** Which versions are wanted, as the served description of the filter says it; `name` is its translation key. */
export type VersionChoice = {
  name: string;
  value: { workflows?: Variables['workflows']; tagIds?: readonly string[]; excludeTagIds?: readonly string[] };
};
/** A filter that is ticked from a list: languages, kinds of documents, or the tags of one cluster. */
export type ListName = 'langs' | 'types' | `tags ${string}`;

/** What the drafts are narrowed by. Whatever is not chosen has no entry. */
export type DraftFilter = { readonly search?: string; readonly version?: VersionChoice } & { readonly [list in ListName]?: readonly string[] };

const TAGS = 'tags ';
export const tagsOf = (clusterId: string): ListName => `${TAGS}${clusterId}`;
/** Countries. Master copies belong to none. */
export const COUNTRIES = 'tags 2';

/** Cards are of one of these kinds, after the type of their page; people choose among them as among other kinds of documents. */
export const CARD_TYPES: readonly string[] = ['peanut', 'feedQuizz'];
const OTHER_PAGE_TYPES = ['sliderFullScreen', 'videoFullScreen', 'article', 'madLib', 'dragAndDrop', 'videoQuizz', 'simpleQuizz', 'poll', 'battleQuiz'];

/** What stands while no version is chosen: what countries make of the master copies. */
export const USUAL_VERSION = 'market';
export const EVERY_VERSION: VersionChoice = { name: 'marketType_none', value: { excludeTagIds: [] } };
export const isForMasters = ({ version }: DraftFilter) => version?.name.includes('master') === true;

export const chosen = (filter: DraftFilter, list: ListName): readonly string[] => filter[list] ?? [];
export const choose = (filter: DraftFilter, list: ListName, values: readonly string[]): DraftFilter =>
  values.length > 0 ? { ...filter, [list]: values } : (without(filter as Record<string, unknown>, list) as DraftFilter);

/** The lists that narrow the drafts by now: a country does not narrow master copies. */
const listsIn = (filter: DraftFilter) =>
  (Object.keys(filter) as (keyof DraftFilter)[])
    .filter((key) => key !== 'search' && key !== 'version')
    .filter((list) => !(list === COUNTRIES && isForMasters(filter)));

/** The tag of administrators who look after every country. */
const EVERY_COUNTRY = '8';

/** What people see first: the drafts for their own countries. */
export const firstFilter = (tags: readonly ChosenTag[]): DraftFilter =>
  tags.some(({ tagId }) => tagId === EVERY_COUNTRY)
    ? {}
    : choose(
        {},
        COUNTRIES,
        tags.filter(({ clusterId }) => tagsOf(String(clusterId)) === COUNTRIES).map(({ tagId }) => tagId),
      );

/** A variable without a value is not sent, and the query's own comes into force: an empty list says something else. */
export function toVariables(filter: DraftFilter): Variables {
  const { search, langs, types, version } = filter;
  const { workflows, tagIds, excludeTagIds = tagIds && [] } = version?.value ?? {};
  const cardTypes = types?.filter((type) => CARD_TYPES.includes(type)) ?? [];
  const tags = listsIn(filter)
    .filter((list) => list.startsWith(TAGS))
    .map((list) => chosen(filter, list));
  return {
    search,
    langs,
    types: types && [...new Set(types.map((type) => (cardTypes.includes(type) ? 'card' : type)))],
    pageTypes: cardTypes.length > 0 ? [...OTHER_PAGE_TYPES, ...cardTypes] : undefined,
    workflows,
    excludeTagIds,
    tagMultipleIntersectIds: [...tags, ...(tagIds ? [tagIds] : [])].map((ids) => ({ tagIds: [...ids] })),
  } as Variables;
}

export type TakenBack = { key: string; list?: ListName; value: string; rest: DraftFilter };

/** What was chosen beside what the list began with, one by one, each with the filter that is left without it. */
export function additions(filter: DraftFilter, initial: DraftFilter = {}): TakenBack[] {
  const { version, ...others } = filter;
  const added = listsIn(filter).flatMap((list) => {
    const values = chosen(filter, list);
    return values
      .filter((value) => !chosen(initial, list).includes(value))
      .map((value) => ({
        key: `${list} ${value}`,
        list,
        value,
        rest: choose(
          filter,
          list,
          values.filter((other) => other !== value),
        ),
      }));
  });
  return version ? [{ key: 'version', value: version.name, rest: others }, ...added] : added;
}
