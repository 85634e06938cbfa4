import type { FilterParams, LoadingStatus as ListStatus, MockItem, MockType, Notion } from '@/features/content/data/objectCore2';
import { compareObjects, without } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';
import { addLinks, gather, type Links, removeLink } from './objectLinks';
import type { IncomingObject, ObjectRecord } from './objectRecord';

type ByName<T> = Readonly<Record<string, T>>;
type LoadingStatus = Pick<ListStatus, 'isFetching' | 'isFullLoaded'>;

/** One list of objects, as its screen asked for it. */
export type ObjectFilter = {
  notion: Notion;
  params: FilterParams;
  /** What the screen began with, and a reset goes back to. */
  initialParams: FilterParams;
  /** The params that `ids` were asked for with. Each new beginning has a record of its own, by which late answers are told. */
  listed: FilterParams;
  /** `ids` belong to other params: the next load begins anew. */
  isDirty: boolean;
  /** The length of a page. */
  limit: number;
  loadingStatus: LoadingStatus;
  ids: readonly string[];
  childrenIds: Links;
  parentsIds: Links;
};

/** A step of making or showing an object; its template is of the category "objectCore_", the notion, "_" and the mock type. */
export type Step = { template?: string; [more: string]: unknown };
type Steps = ByName<Step>;

/** Events, in the lists that the calendar's screens ask for, and the pages on which one is made. Kept until logout. */
export type ObjectCoreState = {
  fullById: ByName<ObjectRecord>;
  byFilter: ByName<ObjectFilter>;
  /** What the back end says of a notion, by type: the pages of its filter, the steps of its pages by name. */
  mock: ByName<ByName<readonly MockItem[] | Steps>>;
  /** The page on which somebody is, and those that led there. */
  stepName: string | null;
  stepNameHistory: readonly string[];
};

export const initialState: ObjectCoreState = { fullById: {}, byFilter: {}, mock: {}, stepName: null, stepNameHistory: [] };

/** Changes of single fields, as the back end takes them. */
export type FieldUpdates = Readonly<Record<string, { data: unknown }>>;

export const actions = {
  /** Begins a list. What its filter was set to last comes back. */
  createFilter: action('create filter', (notion: Notion, filterName: string, params: FilterParams = {}, limit: number = 10) => ({
    notion,
    filterName,
    params,
    limit,
  })),
  createFilterSuccess: action(
    'create filter success',
    (notion: Notion, filterName: string, params: FilterParams = {}, initialParams: FilterParams = {}, limit: number = 10, ids: readonly string[] = []) => ({
      notion,
      filterName,
      params,
      initialParams,
      limit,
      ids,
    }),
  ),
  /** Remembers what a filter is set to, until logout. */
  cacheFilter: action('cache filter', (filterName: string, params: FilterParams = {}) => ({ filterName, params })),
  resetCacheFilter: action('reset cache filter', (filterName: string) => ({ filterName })),
  resetFilter: action('reset filter', (filterName: string) => ({ filterName })),
  changeFilterParams: action('change filter params', (filterName: string, params: FilterParams = {}) => ({ filterName, params })),
  clearFilterIds: action('clear filter ids', (filterName: string) => ({ filterName })),
  setLoadingStatus: action('set loading status', (filterName: string, isFetching?: boolean, isFullLoaded?: boolean) => ({
    filterName,
    isFetching,
    isFullLoaded,
  })),
  /** The next page. */
  loadMore: action('load more', (filterName: string) => ({ filterName })),
  /** Adds all that match the filter and these params too, such as the days of a month. */
  mergeMore: action('merge more', (filterName: string, secondaryParams: FilterParams) => ({ filterName, secondaryParams })),
  requestLoadMock: action('request load mock', (notion: Notion, mockType: MockType) => ({ notion, mockType })),
  loadMockSuccess: action('load mock success', (notion: Notion, mockType: MockType, mock: readonly MockItem[] | Steps) => ({ notion, mockType, mock })),
  /** `newer`: objects of which the record that is held stays. */
  addObjects: action('add objects', (filterName: string, objects: readonly IncomingObject[], newer: readonly string[] = []) => ({
    filterName,
    objects,
    newer,
  })),
  updateObjects: action('update objects', (objects: readonly IncomingObject[]) => ({ objects })),
  removeById: action('remove by id', (ocId: string) => ({ ocId })),
  /** Takes one out of its relatives, or them out of it: `toRemove` says what they are to it. */
  removeObjects: action(
    'remove objects',
    (parentNotion: Notion, childNotion: Notion, ocId: string, ocIds: readonly string[], toRemove: 'children' | 'parents') => ({
      parentNotion,
      childNotion,
      ocId,
      ocIds,
      toRemove,
    }),
  ),
  /** Takes the user out of all objects of these notions. */
  requestRemoveUserIds: action('request remove user ids', (notions: readonly string[]) => ({ notions })),
  removeUserId: action('remove user id', (notions: readonly string[], userId: string) => ({ notions, userId })),
  requestLoadSingleObjectCore: action('request load single object core', (notion: Notion, ocId: string, forceReload: boolean = false) => ({
    notion,
    ocId,
    forceReload,
  })),
  requestUpdateObjectCore: action('request update object core', (notion: Notion, ocId: string, params: FieldUpdates) => ({ notion, ocId, params })),
  /** The user has arrived: what others change from here on comes by itself. */
  followEvents: action('follow events'),
  /** Shows a description before the back end has it. */
  setDescriptionValue: action('set description value', (ocId: string, descriptionName: string, value: unknown) => ({ ocId, descriptionName, value })),
  /** Lets the owner choose a file, which then stands in the object's form. */
  requestAddFile: action('request add file', (ocId: string) => ({ ocId })),
  /** Makes a new object and opens its first page. */
  requestStartObjectCorePages: action(
    'request start object core pages',
    (notion: Notion, mockType: MockType, filterName: string, additionnalParams: StartParams = {}) => ({ notion, mockType, filterName, additionnalParams }),
  ),
  setStepName: action('set step name', (stepName: string) => ({ stepName })),
  goBackStep: action('go back step'),
  clearStepNameHistory: action('clear step name history'),
};

/** `date`: the first moment of the day that was chosen. */
export type StartParams = { date?: number | null; defaultTitle?: string };

const IDLE: LoadingStatus = { isFullLoaded: false, isFetching: false };

/** Changes a list that there is. */
function edit(state: ObjectCoreState, filterName: string, change: (filter: ObjectFilter) => Partial<ObjectFilter>): ObjectCoreState {
  const filter = state.byFilter[filterName];
  return filter ? { ...state, byFilter: { ...state.byFilter, [filterName]: { ...filter, ...change(filter) } } } : state;
}
const editAll = (state: ObjectCoreState, change: (filter: ObjectFilter) => Partial<ObjectFilter>): ObjectCoreState =>
  Object.keys(state.byFilter).reduce((changed, filterName) => edit(changed, filterName, change), state);

/** Ids in the list stay for params that come back to what they were. */
const withParams = (params: FilterParams, { listed }: ObjectFilter) => ({ params, isDirty: !compareObjects(params, listed), loadingStatus: IDLE });

function takeIn(state: ObjectCoreState, objects: readonly IncomingObject[], filterName?: string, newer: readonly string[] = []): ObjectCoreState {
  const { records, links } = gather(objects);
  for (const ocId of newer) delete records[ocId];
  const held = { ...state, fullById: { ...state.fullById, ...records } };
  if (filterName === undefined) return held;
  return edit(held, filterName, ({ ids, childrenIds, parentsIds }) => ({
    ids: [...new Set([...ids, ...objects.map(({ ocId }) => String(ocId))])],
    childrenIds: addLinks(childrenIds, 'children', links),
    parentsIds: addLinks(parentsIds, 'parents', links),
  }));
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.createFilterSuccess, (state, { filterName, ...filter }) => ({
    ...state,
    byFilter: {
      ...state.byFilter,
      [filterName]: { ...filter, listed: { ...filter.params }, isDirty: false, loadingStatus: IDLE, childrenIds: {}, parentsIds: {} },
    },
  }));
  on(actions.changeFilterParams, (state, { filterName, params }) => edit(state, filterName, (filter) => withParams(params, filter)));
  on(actions.resetFilter, (state, { filterName }) => edit(state, filterName, (filter) => withParams(filter.initialParams, filter)));
  on(actions.clearFilterIds, (state, { filterName }) =>
    edit(state, filterName, ({ params }) => ({ isDirty: false, listed: { ...params }, ids: [], childrenIds: {}, loadingStatus: IDLE })),
  );
  on(actions.setLoadingStatus, (state, { filterName, isFetching, isFullLoaded }) =>
    edit(state, filterName, ({ loadingStatus }) => ({
      loadingStatus: { isFetching: isFetching ?? loadingStatus.isFetching, isFullLoaded: isFullLoaded ?? loadingStatus.isFullLoaded },
    })),
  );
  on(actions.loadMockSuccess, (state, { notion, mockType, mock }) => ({
    ...state,
    mock: { ...state.mock, [mockType]: { ...state.mock[mockType], [notion]: mock } },
  }));

  on(actions.addObjects, (state, { filterName, objects, newer }) => takeIn(state, objects, filterName, newer));
  on(actions.updateObjects, (state, { objects }) => takeIn(state, objects));
  on(actions.setDescriptionValue, (state, { ocId, descriptionName, value }) => {
    const object = state.fullById[ocId];
    if (!object) return state;
    return { ...state, fullById: { ...state.fullById, [ocId]: { ...object, data: { ...object.data, [descriptionName]: value } } } };
  });
  on(actions.removeById, (state, { ocId }) => ({
    ...editAll(state, ({ ids }) => (ids.includes(ocId) ? { ids: ids.filter((id) => id !== ocId) } : {})),
    fullById: without(state.fullById, ocId),
  }));
  on(actions.removeObjects, (state, { parentNotion, childNotion, ocId, ocIds, toRemove }) => {
    const pairs = ocIds.map((other) => (toRemove === 'parents' ? { parent: other, child: ocId } : { parent: ocId, child: other }));
    return editAll(state, ({ childrenIds, parentsIds }) => ({
      childrenIds: pairs.reduce((links, { parent, child }) => removeLink(links, childNotion, parent, child), childrenIds),
      parentsIds: pairs.reduce((links, { parent, child }) => removeLink(links, parentNotion, child, parent), parentsIds),
    }));
  });
  on(actions.removeUserId, (state, { notions, userId }) => ({
    ...state,
    fullById: Object.fromEntries(
      Object.entries(state.fullById).map(([ocId, object]) => {
        const { notion, userIds } = object;
        return [ocId, notions.includes(notion) && userIds?.includes(userId) ? { ...object, userIds: userIds.filter((id) => id !== userId) } : object];
      }),
    ),
  }));

  on(actions.setStepName, (state, { stepName }) => ({ ...state, stepName, stepNameHistory: [...state.stepNameHistory, stepName] }));
  on(actions.goBackStep, (state) => {
    if (state.stepNameHistory.length === 0) return state;
    const stepNameHistory = state.stepNameHistory.slice(0, -1);
    return { ...state, stepNameHistory, stepName: stepNameHistory.at(-1) ?? null };
  });
  on(actions.clearStepNameHistory, (state) => ({ ...state, stepNameHistory: [] }));
});

type Root = { objectCore: ObjectCoreState };

const NO_IDS: readonly string[] = [];
const NO_MOCK: readonly MockItem[] = [];

export const selectors = {
  filters: (state: Root) => state.objectCore.byFilter,
  filter: (state: Root, filterName: string) => state.objectCore.byFilter[filterName],
  filterResult: (state: Root, filterName: string) => state.objectCore.byFilter[filterName]?.ids ?? NO_IDS,
  loadingStatus: (state: Root, filterName: string) => state.objectCore.byFilter[filterName]?.loadingStatus ?? IDLE,
  object: (state: Root, ocId: string) => state.objectCore.fullById[ocId] ?? null,
  objects: (state: Root) => state.objectCore.fullById,
  /** An empty list until there is one. */
  mock: (state: Root, notion: Notion, mockType: MockType) => state.objectCore.mock[mockType]?.[notion] ?? NO_MOCK,
  step: (state: Root, notion: Notion, mockType: MockType, stepName: string) =>
    (state.objectCore.mock[mockType]?.[notion] as Steps | undefined)?.[stepName] ?? null,
  stepName: (state: Root) => state.objectCore.stepName,
  stepNameHistory: (state: Root) => state.objectCore.stepNameHistory,
};
