/** Creates `objectCore` actions and selectors for one object type, such as "Event", or for one list. */
import type { FilterParams, Notion } from '@/features/content/data/objectCore2';
import { actions, selectors } from './objectCore';

type Root = Parameters<typeof selectors.filters>[0];

/** Unused. */
export const OCReselectCreator = {
  /** Creates a selector of all lists whose name matches `pattern`. Memoised until the `ids` in a list change. */
  createFilterGroup(pattern: RegExp) {
    let last: { key: string; group: ReturnType<typeof selectors.filters> } | undefined;
    return (state: Root) => {
      const group = selectors.filters(state, pattern);
      const key = Object.values(group)
        .flatMap(({ ids }) => ids)
        .join();
      if (last?.key !== key) last = { key, group };
      return last.group;
    };
  },
};

const createLoadMore = (filterName: string) => () => actions.loadMore(filterName);
const createLoadAll = (filterName: string) => () => actions.loadAll(filterName);

export const OCQueryActionsCreator = {
  makeCreateFilter: (notion: Notion) => (filterName: string, params?: FilterParams) =>
    actions.createFilter(notion, filterName, params),
  makeLoadMore: () => actions.loadMore,
  makeLoadAll: () => actions.loadAll,
  createLoadMore,
  createLoadAll,
  createFilterLoadMoreCreator: createLoadMore,
  createFilterLoadAllCreator: createLoadAll,
};

export const OCSelectorCreator = {
  createFilterValuesSelector: (filterName: string) => (state: Root) => selectors.filterResult(state, filterName),
  createObjectSelector: () => (state: Root, ocId: string) => selectors.objects(state)[ocId],
};

/** Unused. */
export const OcMutationActionCreator = {
  createSetDescriptionValue: (notion: Notion, descriptionName: string) => (ocId: string, value: unknown) =>
    actions.setDescriptionValue(notion, ocId, descriptionName, value),
  createRemoveDescriptionValue: (notion: Notion, descriptionName: string) => (ocId: string, value: unknown) =>
    actions.removeDescriptionValue(notion, ocId, descriptionName, value),
};
