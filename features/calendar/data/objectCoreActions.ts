import type { FilterParams, MockItem, MockType, Notion } from '@/features/content/data/objectCore2';
import { action } from '@/src/core/slice';
import type { IncomingObject } from './objectRecord';
import type { StartParams, StepsByName } from './objectSteps';

type Ids = readonly string[];

/** Changes of single fields, as the back end takes them. */
export type FieldUpdates = Readonly<Record<string, { data: unknown }>>;

const descriptionValue = (notion: Notion, ocId: string, descriptionName: string, value: unknown) => ({
  notion,
  ocId,
  descriptionName,
  value,
});
const withId = (ocId: string) => ({ ocId });

/** Reserved for notions other than events. The app neither dispatches nor handles them. */
const reserved = {
  requestLoadNotionConfig: action('request load notion config', (notion: Notion) => ({ notion })),
  loadNotionConfigFail: action('load notion config fail'),
  requestCreateObjectCore: action(
    'request create object core',
    (notion: Notion, filterName: string, params: FieldUpdates) => ({ notion, filterName, params }),
  ),
  createObjectCoreSuccess: action('create object core success', withId),
  updateObjectCoreSuccess: action('update object core success', withId),
  updateObjectCoreFail: action('update object core fail', withId),
  requestAddUserIds: action('request add user ids', (notion: Notion, ocIds: Ids, usersType: string, userIds: Ids) => ({
    notion,
    ocIds,
    usersType,
    userIds,
  })),
  requestSetObjectCoreParents: action(
    'request set object core parents',
    (notion: Notion, parentsNotion: Notion, ocId: string, ocParentIds: Ids, sens: unknown, filterName: string) => ({
      notion,
      parentsNotion,
      ocId,
      ocParentIds,
      sens,
      filterName,
    }),
  ),
  requestSetObjectCoreChildren: action(
    'request set object core children',
    (
      notion: Notion,
      childNotion: Notion,
      ocId: string,
      ocIds: Ids,
      sens: unknown,
      filterName: string,
      inheritTags: boolean = false,
    ) => ({
      notion,
      childNotion,
      ocId,
      ocIds,
      sens,
      filterName,
      inheritTags,
    }),
  ),
  createObjectCoreChildrenSuccess: action('create object core children success', withId),
  requestSetObjectCoreTags: action(
    'request set object core tags',
    (notion: Notion, ocId: string, data: unknown, sens: unknown, filterName: string) => ({
      notion,
      ocId,
      data,
      sens,
      filterName,
    }),
  ),
  requestSetObjectCoreDescriptionTags: action(
    'request set object core description tags',
    (notion: Notion, ocId: string, field: string, data: unknown, sens: unknown) => ({
      notion,
      ocId,
      field,
      data,
      sens,
    }),
  ),
  removeDescriptionValue: action('remove description value', descriptionValue),
  beforeNext: action(
    'before next',
    (stepName: string, nextRouteName: string, notion: Notion, mockType: MockType, ocId: string) => ({
      stepName,
      nextRouteName,
      notion,
      mockType,
      ocId,
    }),
  ),
  beforeNextCompleted: action('before next completed'),
  beforeDisplay: action('before display', (stepName: string, notion: Notion, mockType: MockType) => ({
    stepName,
    notion,
    mockType,
  })),
  beforeDisplayComplete: action('before display complete'),
};

export const actions = {
  ...reserved,
  /** Begins a list. What its filter was set to last comes back. */
  createFilter: action(
    'create filter',
    (notion: Notion, filterName: string, params: FilterParams = {}, limit: number = 10) => ({
      notion,
      filterName,
      params,
      limit,
    }),
  ),
  createFilterSuccess: action(
    'create filter success',
    (
      notion: Notion,
      filterName: string,
      params: FilterParams = {},
      initialParams: FilterParams = {},
      limit: number = 10,
      ids: readonly string[] = [],
    ) => ({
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
  changeFilterParams: action('change filter params', (filterName: string, params: FilterParams = {}) => ({
    filterName,
    params,
  })),
  clearFilterIds: action('clear filter ids', (filterName: string) => ({ filterName })),
  /** Records how many entries of the filter's list the back end has sent. */
  setOffset: action('set offset', (filterName: string, offset: number) => ({ filterName, offset })),
  setLoadingStatus: action(
    'set loading status',
    (filterName: string, isFetching?: boolean, isFullLoaded?: boolean) => ({
      filterName,
      isFetching,
      isFullLoaded,
    }),
  ),
  /** The next page. */
  loadMore: action('load more', (filterName: string) => ({ filterName })),
  /** Every remaining page. */
  loadAll: action('load all', (filterName: string) => ({ filterName })),
  /** Adds all that match the filter and these params too, such as the days of a month. */
  mergeMore: action('merge more', (filterName: string, secondaryParams: FilterParams) => ({
    filterName,
    secondaryParams,
  })),
  requestLoadMock: action('request load mock', (notion: Notion, mockType: MockType) => ({ notion, mockType })),
  loadMockSuccess: action(
    'load mock success',
    (notion: Notion, mockType: MockType, mock: readonly MockItem[] | StepsByName) => ({ notion, mockType, mock }),
  ),
  /** Writes a value into a mock; `route` is the path of keys. The original mock is unchanged. */
  updateMockPart: action(
    'update mock part',
    (notion: Notion, mockType: MockType, route: readonly (string | number)[], value: unknown) => ({
      notion,
      mockType,
      route,
      value,
    }),
  ),
  /** Each entry's `mutation` is a JSON text. */
  loadNotionConfigSuccess: action(
    'load notion config success',
    (notion: Notion, config: readonly { name: string; mutation: string }[]) => ({
      notion,
      config,
    }),
  ),
  /** `newer`: objects of which the record that is held stays. */
  addObjects: action(
    'add objects',
    (filterName: string, objects: readonly IncomingObject[], newer: readonly string[] = []) => ({
      filterName,
      objects,
      newer,
    }),
  ),
  updateObjects: action('update objects', (objects: readonly IncomingObject[]) => ({ objects })),
  removeById: action('remove by id', withId),
  /** Takes one out of its relatives, or them out of it: `toRemove` says what they are to it. */
  removeObjects: action(
    'remove objects',
    (
      parentNotion: Notion,
      childNotion: Notion,
      ocId: string,
      ocIds: readonly string[],
      toRemove: 'children' | 'parents',
    ) => ({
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
  requestLoadSingleObjectCore: action(
    'request load single object core',
    (notion: Notion, ocId: string, forceReload: boolean = false) => ({
      notion,
      ocId,
      forceReload,
    }),
  ),
  requestUpdateObjectCore: action(
    'request update object core',
    (notion: Notion, ocId: string, params: FieldUpdates) => ({ notion, ocId, params }),
  ),
  /** Shows a description before the back end has it. */
  setDescriptionValue: action('set description value', descriptionValue),
  /** Both open the people picker. */
  requestShareObjectCore: action('request share object core', (notion: Notion, ocId: string) => ({ notion, ocId })),
  requestShareMultiObjectCore: action('request share multi object core', (notion: Notion, ocIds: Ids) => ({
    notion,
    ocIds,
  })),
  requestSendObjectCore: action(
    'request send object core',
    (notion: Notion, userIds: Ids, ocIds: Ids, conversationIds: Ids) => ({
      notion,
      userIds,
      ocIds,
      conversationIds,
    }),
  ),
  /** Makes a new object and opens its first page. */
  requestStartObjectCorePages: action(
    'request start object core pages',
    (notion: Notion, mockType: MockType, filterName: string, additionnalParams: StartParams = {}) => ({
      notion,
      mockType,
      filterName,
      additionnalParams,
    }),
  ),
  setStepName: action('set step name', (stepName: string) => ({ stepName })),
  /** Leaves the current step through the exit of that name. */
  goNextStep: action(
    'go next step',
    (
      nextRouteName: string,
      notion: Notion,
      mockType: MockType,
      ocId: string,
      filterName?: string,
      additionnalParams?: StartParams,
    ) => ({
      nextRouteName,
      notion,
      mockType,
      ocId,
      filterName,
      additionnalParams,
    }),
  ),
  /** A step's page has the focus again: later steps leave the history, however their pages were closed. */
  resumeStep: action('resume step', (stepName: string) => ({ stepName })),
  goBackStep: action('go back step'),
  clearStepNameHistory: action('clear step name history'),
};
