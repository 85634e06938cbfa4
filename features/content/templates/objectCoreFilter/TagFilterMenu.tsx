/*
 * Draws the menu rows of a tag filter and loads the tags whose titles they show. The parent
 * component starts the loading, and the rows read the results from the store, so they fill in once
 * the tags arrive. Pressing a row hands over the title and, for a hierarchy, the level that the
 * filter page should show.
 */
import { useEffect, useEffectEvent } from 'react';
import { MenuItem, summaryOf } from '@/common/components/filters/MenuItem';
import * as tagsRef from '@/features/people/data/tagsRef';
import * as network from '@/src/state/network';
import { useTags } from '@/features/people/data/useTags';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { chosenTags, levelsOf, type TagFilterMenuProps } from './tagFilter';
import { tagsOfLevel } from './tagLevels';
import { useTagLoad } from './useTagLoad';

/** A tag filter in the filter menu, with the selected tags. A filter by country and city has two rows. */
export function TagFilterMenu(props: TagFilterMenuProps) {
  // `useTagLoad` returns a new function on each render. The effect event lets the effect call the
  // latest one without running again for it.
  const load = useEffectEvent(useTagLoad(props.mockItem).load);
  const isConnected = useSelect(network.selectors.isConnected);
  // Loads the tags on mount and when the network returns.
  useEffect(() => load(), [isConnected]);
  return levelsOf(props.mockItem).length > 1 ? <LevelRows {...props} /> : <ClusterRow {...props} />;
}

function ClusterRow({ mockItem, params, onPress }: TagFilterMenuProps) {
  const t = useLocalize();
  const { clusterId = '', labels, placeholders } = mockItem.data;
  // The title stays untranslated here, because the page that receives it through `onPress`
  // translates it itself.
  const title = labels?.filterTitle ?? placeholders?.[0] ?? '';
  const { tags } = useTags(clusterId);
  const titles = chosenTags(params, tags).map((tag) => tag.title);
  return <MenuItem label={t(title)} {...summaryOf(titles)} onPress={() => onPress(mockItem, { title })} />;
}

function LevelRows({ mockItem, params, onPress }: TagFilterMenuProps) {
  const t = useLocalize();
  const known = useSelect(tagsRef.selectors.tags);
  const { placeholders = [] } = mockItem.data;
  const levels = levelsOf(mockItem);
  // `deepness` is the position in `levels`, while `clusterDeepness` is the level's id. The
  // placeholders are matched by position.
  return levels.map((clusterDeepness, deepness) => {
    const title = placeholders[deepness] ?? '';
    // Includes tags selected through a parent, so choosing a country also lists its loaded cities
    // in the city row.
    const chosen = tagsOfLevel(params, known, levels, deepness).filter(({ isSelected }) => isSelected);
    return (
      <MenuItem
        key={String(clusterDeepness)}
        label={t(title)}
        {...summaryOf(chosen.map(({ tag }) => tag.title))}
        onPress={() => onPress(mockItem, { title, deepness, clusterDeepness })}
      />
    );
  });
}
