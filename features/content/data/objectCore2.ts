import { without } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';

/** A kind of object that the back end keeps. */
export type Notion = 'Doc' | 'BattleInstance' | 'Event' | 'Location' | 'User';
/** A kind of object, and the list query that its lists are loaded with; see `objectCoreGraphs.ts`. */
export type Level = readonly [notion: Notion, level: string];
/** What a description says of one: its filter's pages, the picture behind its list, the steps that make one and that show one. */
export type MockType = 'filter' | 'background' | 'create' | 'display';
/** One part of a description: a filter page with its template, or a picture's address. */
export type MockItem = { template?: string; data?: unknown; [more: string]: unknown };

/** An object as its level's query returns it. */
export type ObjectCoreItem = { ocId: string };

/** What a list is narrowed by; sent as it is. */
export type FilterParams = {
  search?: string;
  /** Within an entry the tags are alternatives; every entry must match. */
  tagMultipleIntersectIds?: readonly { tagIds: readonly string[] }[];
  excludeTagIds?: readonly string[];
  sort?: string;
  sortDirection?: 'asc' | 'desc';
  [more: string]: unknown;
};

export type LoadingStatus = {
  isFetching: boolean;
  /** The last page has come. */
  isFullLoaded: boolean;
  /** There is nothing to list. */
  notFound: boolean;
};

/** One list of objects, as its screen asked for it. */
export type ObjectCoreFilterState = {
  notionName: Notion;
  levelName: string;
  params: FilterParams;
  /** What the screen began with, and a reset goes back to. */
  initialParams: FilterParams;
  /** The length of a page. */
  limit: number;
  /** The next load begins at the first page, because `params` have changed. */
  isDirty: boolean;
  ids: readonly string[];
  /** Where the next page starts: how many entries the back end has sent, including dropped and repeated ones. */
  offset: number;
  loadingStatus: LoadingStatus;
};

type ByName<T> = Readonly<Record<string, T>>;

/** Lists of objects that come page by page, each by the name that its screen gave it. Kept until logout. */
export type ObjectCore2State = {
  filters: ByName<ObjectCoreFilterState>;
  /** By level, then by id: lists of one level share their objects. */
  data: ByName<ByName<ObjectCoreItem>>;
  /** The descriptions that were asked for, by type and notion. */
  mock: ByName<ByName<readonly MockItem[] | null>>;
};

export const initialState: ObjectCore2State = { filters: {}, data: {}, mock: {} };

/** The request that a list is loaded under: `app.selectors.listState` tells from it how the list stands. */
export const objectCoreRequest = (filterName: string) => `load list ${filterName}`;

const named = ([notionName, levelName]: Level, filterName: string) => ({ notionName, levelName, filterName });

export const actions = {
  /** Begins a list. What its filter was set to last comes back. */
  createFilter: action(
    'create filter',
    (level: Level, filterName: string, params: FilterParams = {}, limit: number = 10) => ({
      ...named(level, filterName),
      params,
      limit,
    }),
  ),
  createFilterSuccess: action(
    'create filter success',
    (
      level: Level,
      filterName: string,
      params: FilterParams = {},
      initialParams: FilterParams = {},
      limit: number = 10,
    ) => ({
      ...named(level, filterName),
      params,
      initialParams,
      limit,
    }),
  ),
  /** Remembers what a filter is set to, until logout. */
  cacheFilter: action('cache filter', (filterName: string, params: FilterParams = {}) => ({ filterName, params })),
  resetCacheFilter: action('reset cache filter', (filterName: string) => ({ filterName })),
  loadMore: action('load more', named),
  loadMoreSuccess: action(
    'load more success',
    (
      level: Level,
      filterName: string,
      items: readonly ObjectCoreItem[],
      isFullLoaded: boolean,
      received: number = items.length,
    ) => ({
      ...named(level, filterName),
      items,
      isFullLoaded,
      received,
    }),
  ),
  updateLoadingStatus: action('update loading status', (filterName: string, loadingStatus: Partial<LoadingStatus>) => ({
    filterName,
    loadingStatus,
  })),
  requestLoadMock: action('request load mock', (notion: Notion, mockType: MockType) => ({ notion, mockType })),
  loadMockSuccess: action(
    'load mock success',
    (notion: Notion, mockType: MockType, mock: readonly MockItem[] | null) => ({ notion, mockType, mock }),
  ),
  changeFilterParams: action('change filter params', (filterName: string, params: FilterParams = {}) => ({
    filterName,
    params,
  })),
  resetFilter: action('reset filter', (filterName: string) => ({ filterName })),
  clearFilterIds: action('clear filter ids', (filterName: string) => ({ filterName })),
  requestNotifyRead: action('request notify read', (ocId?: string | null) => ({ ocId })),
  updateObjectCore2: action('update object core', (levelName: string, objects: readonly ObjectCoreItem[]) => ({
    levelName,
    objects,
  })),
  /** Both open the people picker. */
  requestShareObjectCore: action('request share object core', (notion: Notion, ocId?: string | null) => ({
    notion,
    ocId,
  })),
  requestShareMultiObjectCore: action(
    'request share multi object core',
    (notion: Notion, ocIds: readonly string[]) => ({ notion, ocIds }),
  ),
  requestSendObjectCore: action(
    'request send object core',
    (
      notion: Notion,
      userIds: readonly string[] | undefined,
      ocIds: readonly string[] | undefined,
      conversationIds: readonly string[] | undefined,
    ) => ({
      notion,
      userIds,
      ocIds,
      conversationIds,
    }),
  ),
};

const IDLE: LoadingStatus = { isFullLoaded: false, isFetching: false, notFound: false };
const LOADING: LoadingStatus = { ...IDLE, isFetching: true };

/** Changes a list that there is. */
function edit(
  state: ObjectCore2State,
  filterName: string,
  change: (filter: ObjectCoreFilterState) => Partial<ObjectCoreFilterState>,
): ObjectCore2State {
  const filter = state.filters[filterName];
  return filter ? { ...state, filters: { ...state.filters, [filterName]: { ...filter, ...change(filter) } } } : state;
}

const store = (state: ObjectCore2State, levelName: string, objects: readonly ObjectCoreItem[]): ObjectCore2State => ({
  ...state,
  data: {
    ...state.data,
    [levelName]: { ...state.data[levelName], ...Object.fromEntries(objects.map((object) => [object.ocId, object])) },
  },
});

export const reducer = createReducer(initialState, (on) => {
  on(actions.createFilterSuccess, (state, { filterName, ...filter }) => ({
    ...state,
    filters: {
      ...without(state.filters, filterName),
      [filterName]: { ...filter, isDirty: false, ids: [], offset: 0, loadingStatus: IDLE },
    },
  }));
  on(actions.loadMoreSuccess, (state, { levelName, filterName, items, received }) =>
    edit(store(state, levelName, items), filterName, ({ ids, offset }) => ({
      ids: [...new Set([...ids, ...items.map(({ ocId }) => ocId)])],
      offset: offset + received,
    })),
  );
  on(actions.updateLoadingStatus, (state, { filterName, loadingStatus }) =>
    edit(state, filterName, (filter) => ({ loadingStatus: { ...filter.loadingStatus, ...loadingStatus } })),
  );
  on(actions.changeFilterParams, (state, { filterName, params }) =>
    edit(state, filterName, () => ({ params, isDirty: true, loadingStatus: IDLE })),
  );
  on(actions.resetFilter, (state, { filterName }) =>
    edit(state, filterName, ({ initialParams }) => ({ params: initialParams, isDirty: true, loadingStatus: LOADING })),
  );
  on(actions.clearFilterIds, (state, { filterName }) =>
    edit(state, filterName, () => ({ isDirty: false, ids: [], offset: 0, loadingStatus: LOADING })),
  );
  on(actions.updateObjectCore2, (state, { levelName, objects }) => store(state, levelName, objects));
  on(actions.loadMockSuccess, (state, { notion, mockType, mock }) => ({
    ...state,
    mock: { ...state.mock, [mockType]: { ...state.mock[mockType], [notion]: mock } },
  }));
});

type Root = { objectCore2: ObjectCore2State };

const NO_DESCRIPTION: readonly MockItem[] = [];
const NO_IDS: readonly string[] = [];

const mock = (state: Root, notion: Notion, mockType: MockType) =>
  state.objectCore2.mock[mockType]?.[notion] ?? NO_DESCRIPTION;

export const selectors = {
  filter: (state: Root, filterName: string) => state.objectCore2.filters[filterName] ?? null,
  ids: (state: Root, filterName: string) => state.objectCore2.filters[filterName]?.ids ?? NO_IDS,
  objectsCore: (state: Root, levelName: string) => state.objectCore2.data[levelName] ?? null,
  objectCore: (state: Root, levelName: string, ocId: string) => state.objectCore2.data[levelName]?.[ocId] ?? null,
  /** A list that is about to begin reads as loading. */
  loadingStatus: (state: Root, filterName: string) => state.objectCore2.filters[filterName]?.loadingStatus ?? LOADING,
  initialParams: (state: Root, filterName: string) => state.objectCore2.filters[filterName]?.initialParams,
  mocks: (state: Root) => state.objectCore2.mock,
  /** An empty list until there is one. */
  mock,
  originalMocks: (state: Root) => state.objectCore2.mock,
  originalMock: mock,
};
