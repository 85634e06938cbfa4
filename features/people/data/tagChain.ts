import { createSelector } from 'reselect';
import { type ChosenTag, createFilteredSelection, type MeTagsState } from './meTags';
import { createChildSelector, createClusterSelector, type Tag, type TagsRefState } from './tagsRef';

/** One of several cascading combo boxes: its options and its selected tag. */
export type TagLevel = {
  /** The tag whose children are the options. Undefined on the first level, whose options are a cluster's tags. */
  parent?: Tag;
  tags: readonly Tag[];
  shown?: Tag;
};

type Root = { meTags: MeTagsState; tagsRef: TagsRefState };

/**
 * Selects the levels of cascading combo boxes: a cluster's tags, the selected tag's children, and so on. Stops at the
 * first level without a selection, or after `depth` levels.
 */
export function createTagChainSelector(clusterId: string, depth: number) {
  const selectCluster = createClusterSelector();
  const selectChildren = Array.from({ length: depth - 1 }, createChildSelector);

  return createSelector(
    [(state: Root) => state.tagsRef, createFilteredSelection()],
    (tagsRef, selection): readonly TagLevel[] => {
      const tags = selectCluster({ tagsRef }, clusterId);
      const levels: TagLevel[] = [{ tags, shown: shownTag(tags, selection, (tag) => tag.clusterId === clusterId) }];
      for (const selectList of selectChildren) {
        const parent = levels.at(-1)!.shown;
        if (!parent) break;
        const children = selectList({ tagsRef }, parent.tagId);
        levels.push({
          parent,
          tags: children,
          shown: shownTag(children, selection, (tag) => tag.parentTagId === parent.tagId),
        });
      }
      return levels;
    },
  );
}

function shownTag(tags: readonly Tag[], selection: readonly ChosenTag[], isOfLevel: (tag: ChosenTag) => boolean) {
  const chosen = selection.find(isOfLevel);
  return chosen && tags.find(({ tagId }) => tagId === chosen.tagId);
}
