import { useCallback, useState } from 'react';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, type ClusterId, createClusterSelector } from './tagsRef';

/** The tags of one tag cluster, such as all countries. Call `loadCluster` to load them. */
export function useTags(clusterId: ClusterId | undefined) {
  const dispatch = useAppDispatch();
  const [selectCluster] = useState(createClusterSelector);
  const tags = useSelect(selectCluster, clusterId);
  const loadCluster = useCallback(() => dispatch(actions.requestLoadCluster(clusterId)), [dispatch, clusterId]);
  return { tags, tagIds: tags.map(({ tagId }) => tagId), loadCluster };
}
