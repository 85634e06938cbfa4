import { useState } from 'react';
import * as meTags from '@/features/people/data/meTags';
import { createTagChainSelector } from '@/features/people/data/tagChain';
import type { Tag } from '@/features/people/data/tagsRef';
import { useSelect, useAppDispatch } from '../connected';

/** A chain of choices: a tag of the cluster, a child of it, and so on. What is picked waits in the store to be saved. */
export function useTagLevels(clusterId: string, depth: number) {
  const dispatch = useAppDispatch();
  const levels = useSelect(useState(() => createTagChainSelector(clusterId, depth))[0]);
  return {
    levels,
    pick(level: number, tag: Tag) {
      // What hung below the earlier choice goes with it.
      for (const { shown } of levels.slice(level + 1)) if (shown) dispatch(meTags.actions.removeTag(shown));
      dispatch(level === 0 ? meTags.actions.addOneTagInCluster(tag) : meTags.actions.addOneChildTag(tag));
    },
  };
}
