import { useState } from 'react';
import * as meTags from '@/features/people/data/meTags';
import { createTagChainSelector } from '@/features/people/data/tagChain';
import type { Tag } from '@/features/people/data/tagsRef';
import { useSelect, useAppDispatch } from '../connected';

/** A chain of select fields, e.g. first a country, then a region of that country. Picks are not sent to the server. */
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
