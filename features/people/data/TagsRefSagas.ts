import { type CallResult, fail } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import {
  actions,
  clusterRequest,
  deepnessesRequest,
  filterRequest,
  selectors,
  type Tag,
  type TagFilter,
  type TagFilterParams,
} from './tagsRef';
import { ALL_DEEPNESSES, CHILDREN_TAGS, queryFilteredTags, TAGS_REF } from './tagsRef.graphql';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
type FilteredAnswer = { tags: readonly (Tag & { childTags?: readonly Tag[] })[] };

const asId = (id: string | number | null) => (id === null ? null : String(id));
let childrenLoads = 0;

export class TagsRefSagas {
  static *loadCluster({
    payload: { clusterId, clusterName, filter, enableGrants },
  }: Request<'requestLoadCluster'>): Saga<CallResult> {
    const variables = { clusterId: asId(clusterId), clusterName, filteredByProfile: filter || 0, enableGrants };
    const result = yield* AuthService.getService().query(TAGS_REF, variables);
    if (result.ok) yield* put(actions.appendTags(result.data.tags));
    yield* put(result.ok ? actions.loadClusterSuccess(clusterId) : actions.loadClusterFail(clusterId));
    return result;
  }

  static loadChildrenTags = withRequest<Request<'requestLoadChildrenTags'>>(
    () => `saveTags children ${(childrenLoads += 1)}`,
    { lockUI: true },
    function* ({ payload: { parentTagId, deepness, filter } }: Request<'requestLoadChildrenTags'>) {
      const result = yield* AuthService.getService().query(CHILDREN_TAGS, {
        tagId: String(parentTagId),
        deepness,
        filteredByProfile: filter || 0,
      });
      if (!result.ok) {
        yield* put(actions.loadClusterFail());
        return fail(`fail to load children tags for tagId ${parentTagId}`);
      }
      const children = result.data.tags[0]?.childTags ?? [];
      yield* put(actions.appendTags(children.map((tag) => ({ ...tag, parentTagId }))));
      yield* put(actions.loadClusterSuccess());
      return result;
    },
  );

  /** Loads the tags that match `params`, and stores them under the name `filterName`. */
  private static *loadFilteredTags(filterName: string, params: TagFilterParams, isChildren: boolean): Saga<CallResult> {
    yield* put(actions.setLoadingStatus(filterName, true));
    const query = queryFilteredTags(argumentsOf(params), isChildren);
    const result = yield* AuthService.getService().query<FilteredAnswer, Record<string, never>>(query);
    if (result.ok)
      yield* put(actions.addObjects(filterName, isChildren ? childrenOf(result.data, params) : result.data.tags));
    yield* put(result.ok ? actions.loadClusterSuccess() : actions.loadClusterFail());
    yield* put(actions.setLoadingStatus(filterName, false, true));
    return result;
  }

  private static *existingFilter(filterName: string): Saga<TagFilter> {
    const filter = yield* select(selectors.filter, filterName);
    if (!filter)
      throw new Error(
        `TagsRef error : Filter ${filterName} not created before a loadMore call. Please, use createFilter action before`,
      );
    return filter;
  }

  static *loadAll({ payload: { filterName, isChildren } }: Request<'loadAll'>): Saga<CallResult> {
    const { params } = yield* TagsRefSagas.existingFilter(filterName);
    return yield* TagsRefSagas.loadFilteredTags(filterName, params, isChildren);
  }

  static *mergeOther({ payload: { filterName, newParams, isChildren } }: Request<'mergeOther'>): Saga {
    yield* TagsRefSagas.existingFilter(filterName);
    yield* TagsRefSagas.loadFilteredTags(filterName, newParams, isChildren);
  }

  static *loadAllDeepnesses({
    payload: { clusterDeepnesses, enableGrants },
  }: Request<'requestLoadAllDeepnesses'>): Saga<CallResult> {
    const variables = {
      clusterDeepnesses: clusterDeepnesses.map(String),
      parentsTagIdsDeepness: clusterDeepnesses.length - 1,
      enableGrants,
    };
    const result = yield* AuthService.getService().query(ALL_DEEPNESSES, variables);
    if (result.ok) yield* put(actions.appendTags(result.data.tags));
    return result;
  }

  static *loop(): Saga {
    yield* watch(
      every(
        actions.requestLoadCluster,
        withRequest(({ payload }) => clusterRequest(payload.clusterId), {}, TagsRefSagas.loadCluster),
      ),
      every(actions.requestLoadChildrenTags, TagsRefSagas.loadChildrenTags),
      every(
        actions.loadAll,
        withRequest(({ payload }) => filterRequest(payload.filterName), {}, TagsRefSagas.loadAll),
      ),
      every(actions.mergeOther, TagsRefSagas.mergeOther),
      every(
        actions.requestLoadAllDeepnesses,
        withRequest(({ payload }) => deepnessesRequest(payload.clusterDeepnesses), {}, TagsRefSagas.loadAllDeepnesses),
      ),
    );
  }
}

/** Removes `noNotions`, which the server does not know. If it is true, also removes `notions` and `isFeature`. */
function argumentsOf(params: TagFilterParams): TagFilterParams {
  const dropped = params.noNotions === true ? ['noNotions', 'notions', 'isFeature'] : ['noNotions'];
  return Object.fromEntries(Object.entries(params).filter(([name]) => !dropped.includes(name)));
}

const childrenOf = ({ tags }: FilteredAnswer, { tagId }: TagFilterParams) =>
  (tags[0]?.childTags ?? []).map((tag) => ({ ...tag, parentTagId: String(tagId).replaceAll('ENUM_', '') }));
