import { actions, clusterRequest, deepnessesRequest } from '@/features/people/data/tagsRef';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { levelsOf, type TagFilterItem } from './tagFilter';

/** Loads the tags that a filter offers, e.g. all countries, or the countries and cities of a two-level filter. */
export function useTagLoad(mockItem: TagFilterItem) {
  const dispatch = useAppDispatch();
  const { clusterId = '' } = mockItem.data;
  const enableGrants = mockItem.data.enableGrants === true;
  const levels = levelsOf(mockItem);
  const hasLevels = levels.length > 1;
  return {
    state: useSelect(app.selectors.listState, hasLevels ? deepnessesRequest(levels) : clusterRequest(clusterId), true),
    load: () =>
      dispatch(
        hasLevels
          ? actions.requestLoadAllDeepnesses(levels, enableGrants)
          : actions.requestLoadCluster(clusterId, null, null, enableGrants),
      ),
  };
}
