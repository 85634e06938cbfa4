import { createSelector } from 'reselect';
import { type ChosenTag, createFilteredSelection, type MeTagsState } from './meTags';
import { createChildSelector, createClusterSelector, type Tag, type TagsRefState } from './tagsRef';

/** One of several dependent combo boxes, e.g. the one for the city, which depends on the country. */
export type TagLevel = {
  /** The tag selected in the previous combo box, e.g. "France" for the cities. Undefined in the first combo box. */
  parent?: Tag;
  tags: readonly Tag[];
  shown?: Tag;
};

type Root = { meTags: MeTagsState; tagsRef: TagsRefState };

/** Selects the dependent combo boxes to show. E.g. the cities appear once a country is selected. */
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
