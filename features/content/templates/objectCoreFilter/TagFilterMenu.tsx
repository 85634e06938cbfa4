import { useEffect } from 'react';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { MenuItem, summaryOf } from '@/common/components/filters/MenuItem';
import * as tagsRef from '@/features/people/data/tagsRef';
import * as network from '@/src/state/network';
import { chosenTags, levelsOf, type TagFilterMenuProps } from './tagFilter';
import { tagsOfLevel } from './tagLevels';
import { useCluster } from './useCluster';

/** Sums up which tags are chosen, with a row for each level, and has them loaded. */
export function TagFilterMenu(props: TagFilterMenuProps) {
  return levelsOf(props.mockItem).length > 1 ? <LevelRows {...props} /> : <ClusterRow {...props} />;
}

function ClusterRow({ mockItem, params, onPress }: TagFilterMenuProps) {
  const t = useLocalize();
  const send = useSend();
  const { clusterId = '', labels, placeholders, enableGrants } = mockItem.data;
  const title = labels?.filterTitle ?? placeholders?.[0] ?? '';
  const tags = useCluster(clusterId);
  const isConnected = useSelect(network.selectors.isConnected);
  useEffect(() => {
    if (isConnected) send(tagsRef.actions.requestLoadCluster(clusterId, null, null, enableGrants === true));
  }, [send, clusterId, enableGrants, isConnected]);

  const titles = chosenTags(params, tags).map((tag) => tag.title);
  return <MenuItem label={t(title)} {...summaryOf(titles)} onPress={() => onPress(mockItem, { title })} />;
}

function LevelRows({ mockItem, params, onPress }: TagFilterMenuProps) {
  const t = useLocalize();
  const send = useSend();
  const known = useSelect(tagsRef.selectors.tags);
  const isConnected = useSelect(network.selectors.isConnected);
  const { placeholders = [], enableGrants } = mockItem.data;
  const levels = levelsOf(mockItem);
  const names = levels.join();
  useEffect(() => {
    if (isConnected) send(tagsRef.actions.requestLoadAllDeepnesses(names.split(','), enableGrants === true));
  }, [send, names, enableGrants, isConnected]);

  return levels.map((clusterDeepness, deepness) => {
    const title = placeholders[deepness] ?? '';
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
