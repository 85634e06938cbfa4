import { useState } from 'react';
import * as meTags from '@/features/people/data/meTags';
import { createTagChainSelector } from '@/features/people/data/tagChain';
import type { Tag } from '@/features/people/data/tagsRef';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';

/** State for dependent select fields, e.g. country and region. The caller must save the selection on the server. */
export function useTagLevels(clusterId: string, depth: number) {
  const dispatch = useAppDispatch();
  const levels = useSelect(useState(() => createTagChainSelector(clusterId, depth))[0]);
  return {
    levels,
    pick(level: number, tag: Tag) {
      // Clear all later fields, e.g. the region after a change of the country.
      for (const { shown } of levels.slice(level + 1)) if (shown) dispatch(meTags.actions.removeTag(shown));
      dispatch(level === 0 ? meTags.actions.addOneTagInCluster(tag) : meTags.actions.addOneChildTag(tag));
    },
  };
}
