import { useState } from 'react';
import * as meTags from '@/features/people/data/meTags';
import { createTagChainSelector } from '@/features/people/data/tagChain';
import type { Tag } from '@/features/people/data/tagsRef';
import { useSelect, useAppDispatch } from '../connected';

/**
 * Cascading tag selection: a tag of the cluster, then one of its children, and so on. Picking only updates the store;
 * saving to the back end is a separate step.
 */
export function useTagLevels(clusterId: string, depth: number) {
  const dispatch = useAppDispatch();
  const levels = useSelect(useState(() => createTagChainSelector(clusterId, depth))[0]);
  return {
    levels,
    pick(level: number, tag: Tag) {
      // Changing a level clears the selections on the levels below it.
      for (const { shown } of levels.slice(level + 1)) if (shown) dispatch(meTags.actions.removeTag(shown));
      dispatch(level === 0 ? meTags.actions.addOneTagInCluster(tag) : meTags.actions.addOneChildTag(tag));
    },
  };
}
