import type { FilterParams, MockItem, MockType, Notion } from '@/features/content/data/objectCore2';
import { action } from '@/src/core/slice';
import type { IncomingObject } from './objectRecord';
import type { StartParams, StepsByName } from './objectSteps';

type Ids = readonly string[];

/** Updates to individual fields, in the server's input format. */
export type FieldUpdates = Readonly<Record<string, { data: unknown }>>;

const descriptionValue = (notion: Notion, ocId: string, descriptionName: string, value: unknown) => ({
  notion,
  ocId,
  descriptionName,
  value,
});
const withId = (ocId: string) => ({ ocId });

/** Unused actions, reserved for object types other than events. Nothing dispatches or handles them. */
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
  /** Takes a photo for the event's cover image. */
  requestUploadCover: action('request upload cover', withId),
  /** Creates a "filter": a named list of objects, such as the calendar's events. Restores what `cacheFilter` saved. */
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
  /** Remembers a list's query params until logout. */
  cacheFilter: action('cache filter', (filterName: string, params: FilterParams = {}) => ({ filterName, params })),
  resetCacheFilter: action('reset cache filter', (filterName: string) => ({ filterName })),
  resetFilter: action('reset filter', (filterName: string) => ({ filterName })),
  changeFilterParams: action('change filter params', (filterName: string, params: FilterParams = {}) => ({
    filterName,
    params,
  })),
  clearFilterIds: action('clear filter ids', (filterName: string) => ({ filterName })),
  /** Records how many entries of the list the server has returned so far. */
  setOffset: action('set offset', (filterName: string, offset: number) => ({ filterName, offset })),
  setLoadingStatus: action(
    'set loading status',
    (filterName: string, isFetching?: boolean, isFullLoaded?: boolean) => ({
      filterName,
      isFetching,
      isFullLoaded,
    }),
  ),
  /** Loads the next page of the named list. */
  loadMore: action('load more', (filterName: string) => ({ filterName })),
  /** Unused. Loads every remaining page of the named list. */
  loadAll: action('load all', (filterName: string) => ({ filterName })),
  /** Loads more objects into a list, e.g. the events of one month. `secondaryParams` apply to this load only. */
  mergeMore: action('merge more', (filterName: string, secondaryParams: FilterParams) => ({
    filterName,
    secondaryParams,
  })),
  requestLoadMock: action('request load mock', (notion: Notion, mockType: MockType) => ({ notion, mockType })),
  loadMockSuccess: action(
    'load mock success',
    (notion: Notion, mockType: MockType, mock: readonly MockItem[] | StepsByName) => ({ notion, mockType, mock }),
  ),
  /** Unused. Changes one value in the server's description of a filter or form (`mock`). `route` is its path. */
  updateMockPart: action(
    'update mock part',
    (notion: Notion, mockType: MockType, route: readonly (string | number)[], value: unknown) => ({
      notion,
      mockType,
      route,
      value,
    }),
  ),
  /** Unused. Stores the server's settings for an object type, such as events. The value of a setting is JSON text. */
  loadNotionConfigSuccess: action(
    'load notion config success',
    (notion: Notion, config: readonly { name: string; mutation: string }[]) => ({
      notion,
      config,
    }),
  ),
  /** Adds loaded objects to a list. Objects in `newer` keep their stored data: the user has just edited them. */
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
  /** Unused. Unlinks objects from each other, e.g. the locations `ocIds` from the event `ocId`. */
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
  /** Removes the signed-in user from all stored objects of these types, e.g. from the participants of all events. */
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
  /** Changes a field of a stored object, such as an event's cover image. Does not send the change to the server. */
  setDescriptionValue: action('set description value', descriptionValue),
  /** Opens the screen for sharing an object, such as an event, with other users. */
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
  /** Creates or resumes a draft, e.g. of an event, and opens the first screen of its multi-step form. */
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
  /** Opens the next screen of a multi-step form. `nextRouteName` selects one of the possible next steps. */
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
  /** Dispatched whenever a screen of a multi-step form gains focus. Removes later steps from `stepNameHistory`. */
  resumeStep: action('resume step', (stepName: string) => ({ stepName })),
  goBackStep: action('go back step'),
  clearStepNameHistory: action('clear step name history'),
};
