import { useSelect, useAppDispatch } from '@/common/components/connected';
import { actions, clusterRequest, deepnessesRequest } from '@/features/people/data/tagsRef';
import * as app from '@/src/state/app';
import { levelsOf, type TagFilterItem } from './tagFilter';

/** Loads the tags of a filter: one tag cluster, such as all countries, or all levels of a tag hierarchy. */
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
