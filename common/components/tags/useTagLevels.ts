import { useState } from 'react';
import * as meTags from '@/features/people/data/meTags';
import { createTagChainSelector } from '@/features/people/data/tagChain';
import type { Tag } from '@/features/people/data/tagsRef';
import { useSelect, useAppDispatch } from '../connected';

/**
 * State for a chain of select fields: the user picks a tag from a cluster, then one of that tag's children, and so on
 * for `depth` levels. A pick updates only the store and is not sent to the back end.
 */
export function useTagLevels(clusterId: string, depth: number) {
  const dispatch = useAppDispatch();
  const levels = useSelect(useState(() => createTagChainSelector(clusterId, depth))[0]);
  return {
    levels,
    pick(level: number, tag: Tag) {
      // The later fields offered children of the previously picked tag, so deselect their tags.
      for (const { shown } of levels.slice(level + 1)) if (shown) dispatch(meTags.actions.removeTag(shown));
      dispatch(level === 0 ? meTags.actions.addOneTagInCluster(tag) : meTags.actions.addOneChildTag(tag));
    },
  };
}
