import type {
  FilterParams,
  LoadingStatus as ListStatus,
  MockItem,
  MockType,
  Notion,
} from '@/features/content/data/objectCore2';
import { compareObjects, isRecord, without } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import { createReducer } from '@/src/core/slice';
import type { CalendarEvent } from './calendarEvent';
import { actions } from './objectCoreActions';
import { addLinks, flattenObjects, type Links, removeLink } from './objectLinks';
import type { IncomingObject } from './objectRecord';
import type { StepsByName } from './objectSteps';

type ByName<T> = Readonly<Record<string, T>>;
type LoadingStatus = Pick<ListStatus, 'isFetching' | 'isFullLoaded'>;

/** A list of objects, such as the calendar's events, with its query params. The store calls such a list a "filter". */
export type ObjectFilter = {
  notion: Notion;
  params: FilterParams;
  /** The query params that the screen created this list with. The `resetFilter` action restores them. */
  initialParams: FilterParams;
  /** The query params with which `ids` were loaded. A new object on each reload, so that sagas detect old responses. */
  listed: FilterParams;
  /** True when the query params have changed since `ids` were loaded: the next load empties the list first. */
  isDirty: boolean;
  /** The page size. */
  limit: number;
  /** The offset of the next page. Not the length of `ids`, because `mergeMore` adds events from other pages. */
  offset: number;
  loadingStatus: LoadingStatus;
  ids: readonly string[];
  childrenIds: Links;
  parentsIds: Links;
};

type Mocks = ByName<ByName<readonly MockItem[] | StepsByName>>;

/** The calendar's events and event lists, and the state of the event creation flow. Cleared on logout. */
export type ObjectCoreState = {
  /** The server's settings for each object type, e.g. `notionConfig.Event.title`. */
  notionConfig: ByName<ByName<unknown>>;
  fullById: ByName<CalendarEvent>;
  byFilter: ByName<ObjectFilter>;
  /** The server's descriptions of filters and forms, not test data: `mock.filter.Event` describes the event filter. */
  mock: Mocks;
  /** The content of `mock` as the server sent it, without the app's own changes (`updateMockPart`). */
  originalMock: Mocks;
  /** The step that the form for creating an event shows, or last showed. */
  stepName: string | null;
  stepNameHistory: readonly string[];
};

export const initialState: ObjectCoreState = {
  notionConfig: {},
  fullById: {},
  byFilter: {},
  mock: {},
  originalMock: {},
  stepName: null,
  stepNameHistory: [],
};

export { actions };

const IDLE: LoadingStatus = { isFullLoaded: false, isFetching: false };

/** Updates the state of the named list. Does nothing if the list does not exist. */
function edit(
  state: ObjectCoreState,
  filterName: string,
  change: (filter: ObjectFilter) => Partial<ObjectFilter>,
): ObjectCoreState {
  const filter = state.byFilter[filterName];
  return filter ? { ...state, byFilter: { ...state.byFilter, [filterName]: { ...filter, ...change(filter) } } } : state;
}
const editAll = (state: ObjectCoreState, change: (filter: ObjectFilter) => Partial<ObjectFilter>): ObjectCoreState =>
  Object.keys(state.byFilter).reduce((changed, filterName) => edit(changed, filterName, change), state);

/** Changes a list's query params. The loaded ids are kept until the next load, in case the user reverts the change. */
const withParams = (params: FilterParams, { listed }: ObjectFilter) => ({
  params,
  isDirty: !compareObjects(params, listed),
  loadingStatus: IDLE,
});

/** A copy of `target` with `value` at `path`. Missing levels are created. */
function setIn(target: unknown, [key, ...rest]: readonly (string | number)[], value: unknown): unknown {
  if (key === undefined) return value;
  if (Array.isArray(target)) return Object.assign([...target], { [key]: setIn(target[Number(key)], rest, value) });
  const record = isRecord(target) ? target : {};
  return { ...record, [key]: setIn(record[key], rest, value) };
}

function storeObjects(
  state: ObjectCoreState,
  objects: readonly IncomingObject[],
  filterName?: string,
  newer: readonly string[] = [],
): ObjectCoreState {
  const { records, links } = flattenObjects(objects);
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
      [filterName]: {
        ...filter,
        listed: { ...filter.params },
        isDirty: false,
        offset: 0,
        loadingStatus: IDLE,
        childrenIds: {},
        parentsIds: {},
      },
    },
  }));
  on(actions.changeFilterParams, (state, { filterName, params }) =>
    edit(state, filterName, (filter) => withParams(params, filter)),
  );
  on(actions.resetFilter, (state, { filterName }) =>
    edit(state, filterName, (filter) => withParams(filter.initialParams, filter)),
  );
  on(actions.clearFilterIds, (state, { filterName }) =>
    edit(state, filterName, ({ params }) => ({
      isDirty: false,
      listed: { ...params },
      ids: [],
      offset: 0,
      childrenIds: {},
      loadingStatus: IDLE,
    })),
  );
  on(actions.setOffset, (state, { filterName, offset }) => edit(state, filterName, () => ({ offset })));
  on(actions.setLoadingStatus, (state, { filterName, isFetching, isFullLoaded }) =>
    edit(state, filterName, ({ loadingStatus }) => ({
      loadingStatus: {
        isFetching: isFetching ?? loadingStatus.isFetching,
        isFullLoaded: isFullLoaded ?? loadingStatus.isFullLoaded,
      },
    })),
  );
  on(actions.loadMockSuccess, (state, { notion, mockType, mock }) => ({
    ...state,
    mock: setIn(state.mock, [mockType, notion], mock) as Mocks,
    originalMock: setIn(state.originalMock, [mockType, notion], mock) as Mocks,
  }));
  on(actions.updateMockPart, (state, { notion, mockType, route, value }) => ({
    ...state,
    mock: setIn(state.mock, [mockType, notion, ...route], value) as Mocks,
  }));
  on(actions.loadNotionConfigSuccess, (state, { notion, config }) => ({
    ...state,
    notionConfig: {
      ...state.notionConfig,
      [notion]: Object.fromEntries(config.map(({ name, mutation }) => [name, parseJson<unknown>(mutation, null)])),
    },
  }));

  on(actions.addObjects, (state, { filterName, objects, newer }) => storeObjects(state, objects, filterName, newer));
  on(actions.updateObjects, (state, { objects }) => storeObjects(state, objects));
  on(actions.setDescriptionValue, (state, { ocId, descriptionName, value }) => {
    const object = state.fullById[ocId];
    if (!object) return state;
    return {
      ...state,
      fullById: { ...state.fullById, [ocId]: { ...object, data: { ...object.data, [descriptionName]: value } } },
    };
  });
  on(actions.removeById, (state, { ocId }) => ({
    ...editAll(state, ({ ids, offset }) =>
      ids.includes(ocId) ? { ids: ids.filter((id) => id !== ocId), offset: Math.max(0, offset - 1) } : {},
    ),
    fullById: without(state.fullById, ocId),
  }));
  on(actions.removeObjects, (state, { parentNotion, childNotion, ocId, ocIds, toRemove }) => {
    const pairs = ocIds.map((other) =>
      toRemove === 'parents' ? { parent: other, child: ocId } : { parent: ocId, child: other },
    );
    return editAll(state, ({ childrenIds, parentsIds }) => ({
      childrenIds: pairs.reduce(
        (links, { parent, child }) => removeLink(links, childNotion, parent, child),
        childrenIds,
      ),
      parentsIds: pairs.reduce(
        (links, { parent, child }) => removeLink(links, parentNotion, child, parent),
        parentsIds,
      ),
    }));
  });
  on(actions.removeUserId, (state, { notions, userId }) => ({
    ...state,
    fullById: Object.fromEntries(
      Object.entries(state.fullById).map(([ocId, object]) => {
        const { notion, userIds } = object;
        return [
          ocId,
          notions.includes(notion) && userIds?.includes(userId)
            ? { ...object, userIds: userIds.filter((id) => id !== userId) }
            : object,
        ];
      }),
    ),
  }));

  on(actions.setStepName, (state, { stepName }) => ({
    ...state,
    stepName,
    stepNameHistory: [...state.stepNameHistory, stepName],
  }));
  on(actions.resumeStep, (state, { stepName }) => {
    const length = state.stepNameHistory.lastIndexOf(stepName) + 1;
    return length === 0 ? state : { ...state, stepName, stepNameHistory: state.stepNameHistory.slice(0, length) };
  });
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
const NO_PARAMS: FilterParams = {};

export const selectors = {
  notionConfig: ({ objectCore: { notionConfig } }: Root, notion?: Notion) =>
    notion ? notionConfig[notion] : notionConfig,
  /** The lists of objects, such as events, keyed by list name. `pattern` selects only lists with a matching name. */
  filters: ({ objectCore: { byFilter } }: Root, pattern?: RegExp): ByName<ObjectFilter> =>
    pattern ? Object.fromEntries(Object.entries(byFilter).filter(([name]) => name.search(pattern) >= 0)) : byFilter,
  filter: (state: Root, filterName: string) => state.objectCore.byFilter[filterName],
  filterResult: (state: Root, filterName: string) => state.objectCore.byFilter[filterName]?.ids ?? NO_IDS,
  loadingStatus: (state: Root, filterName: string) => state.objectCore.byFilter[filterName]?.loadingStatus ?? IDLE,
  initialParams: (state: Root, filterName: string) => state.objectCore.byFilter[filterName]?.initialParams ?? NO_PARAMS,
  object: (state: Root, ocId: string) => state.objectCore.fullById[ocId] ?? null,
  objects: (state: Root) => state.objectCore.fullById,
  objectsSelection: ({ objectCore: { fullById } }: Root, ocIds: readonly string[]): ByName<CalendarEvent> =>
    Object.fromEntries(ocIds.flatMap((ocId) => (fullById[ocId] ? [[ocId, fullById[ocId]]] : []))),
  mocks: (state: Root) => state.objectCore.mock,
  originalMocks: (state: Root) => state.objectCore.originalMock,
  originalMock: (state: Root, notion: Notion, mockType: MockType) =>
    state.objectCore.originalMock[mockType]?.[notion] ?? NO_MOCK,
  /** The server's description of an object type's filter or form (`mock`). Empty until it has loaded. */
  mock: (state: Root, notion: Notion, mockType: MockType) => state.objectCore.mock[mockType]?.[notion] ?? NO_MOCK,
  step: (state: Root, notion: Notion, mockType: MockType, stepName: string) =>
    (state.objectCore.mock[mockType]?.[notion] as StepsByName | undefined)?.[stepName] ?? null,
  stepName: (state: Root) => state.objectCore.stepName,
  stepNameHistory: (state: Root) => state.objectCore.stepNameHistory,
};
