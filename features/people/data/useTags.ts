import { useCallback, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { actions, type ClusterId, createClusterSelector } from './tagsRef';

/** The tags of one tag cluster, such as all countries. Call `loadCluster` to load them. */
export function useTags(clusterId: ClusterId | undefined) {
  const dispatch = useDispatch();
  const [selectCluster] = useState(createClusterSelector);
  const tags = useSelector((state: Parameters<typeof selectCluster>[0]) => selectCluster(state, clusterId));
  const loadCluster = useCallback(() => void dispatch(actions.requestLoadCluster(clusterId)), [dispatch, clusterId]);
  return { tags, tagIds: tags.map(({ tagId }) => tagId), loadCluster };
}
