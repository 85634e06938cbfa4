import { without } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';

/** An object type of the back end. */
export type Notion = 'Doc' | 'BattleInstance' | 'Event' | 'Location' | 'User';
/** An object type and the name of one of its list queries, e.g. `['Event', 'all']`. See `registerObjectCore`. */
export type Level = readonly [notion: Notion, level: string];
/** In this API, a "mock" is the server's description of a filter, a form or a list background, not a test double. */
export type MockType = 'filter' | 'background' | 'create' | 'display';
/** One part of the server's description of a filter or form (`mock`), e.g. the choice of countries in a filter. */
export type MockItem = { template?: string; data?: unknown; [more: string]: unknown };

/** The part that all listed objects have in common. Each list's query adds its own fields. */
export type ObjectCoreItem = { ocId: string };

/** A list's filter parameters, sent to the back end unchanged. */
export type FilterParams = {
  search?: string;
  /** Tag filter: an object matches if it has at least one tag from every `tagIds` list. */
  tagMultipleIntersectIds?: readonly { tagIds: readonly string[] }[];
  excludeTagIds?: readonly string[];
  sort?: string;
  sortDirection?: 'asc' | 'desc';
  [more: string]: unknown;
};

export type LoadingStatus = {
  isFetching: boolean;
  /** True once the last page has loaded. */
  isFullLoaded: boolean;
  /** True if the first page was empty. */
  notFound: boolean;
};

/** The state of one paged list: its filter, the ids of its objects and its loading status. */
export type ObjectCoreFilterState = {
  notionName: Notion;
  levelName: string;
  params: FilterParams;
  /** The parameters that the list was created with. A reset restores them. */
  initialParams: FilterParams;
  /** The page size. */
  limit: number;
  /** True if `params` changed, so that the next load starts at the first page. */
  isDirty: boolean;
  ids: readonly string[];
  /** The offset of the next page. Can exceed the length of `ids`, because null and duplicate entries are dropped. */
  offset: number;
  loadingStatus: LoadingStatus;
};

type ByName<T> = Readonly<Record<string, T>>;

/** Paged lists of objects, such as finished games. Each screen names its own list. Cleared on logout. */
export type ObjectCore2State = {
  filters: ByName<ObjectCoreFilterState>;
  /** The loaded objects by level name and id: `data.all[ocId]` was loaded by the list query "all". See `Level`. */
  data: ByName<ByName<ObjectCoreItem>>;
  /** The server's descriptions of filters and forms, not test data: `mock.filter.Doc` describes the document filter. */
  mock: ByName<ByName<readonly MockItem[] | null>>;
};

export const initialState: ObjectCore2State = { filters: {}, data: {}, mock: {} };

/** A list's request name. Pass it to `app.selectors.listState` to get the loading state. */
export const objectCoreRequest = (filterName: string) => `load list ${filterName}`;

const named = ([notionName, levelName]: Level, filterName: string) => ({ notionName, levelName, filterName });

export const actions = {
  /** Creates a paged list, such as the finished games, filtered by what `cacheFilter` saved, or else by `params`. */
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
  /** Saves a list's filter parameters until logout. `createFilter` restores them. */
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
  /** Unused. */
  updateObjectCore2: action('update object core', (levelName: string, objects: readonly ObjectCoreItem[]) => ({
    levelName,
    objects,
  })),
  /** Opens the screen for sharing an object, such as an event, with other users. */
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

/** Updates a list's state. Does nothing if the list does not exist. */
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
  /** A list that is not created yet counts as loading. */
  loadingStatus: (state: Root, filterName: string) => state.objectCore2.filters[filterName]?.loadingStatus ?? LOADING,
  initialParams: (state: Root, filterName: string) => state.objectCore2.filters[filterName]?.initialParams,
  mocks: (state: Root) => state.objectCore2.mock,
  /** The server's description of a filter or form. An empty array until it is loaded. */
  mock,
  originalMocks: (state: Root) => state.objectCore2.mock,
  originalMock: mock,
};
