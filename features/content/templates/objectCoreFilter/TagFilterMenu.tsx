import { useEffect } from 'react';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { MenuItem, summaryOf } from '@/common/components/filters/MenuItem';
import { actions } from '@/features/people/data/tagsRef';
import * as network from '@/src/state/network';
import { chosenTags, type TagFilterMenuProps } from './tagFilter';
import { useCluster } from './useCluster';

/** Sums up which tags of one cluster are chosen, and has them loaded. */
export function TagFilterMenu({ mockItem, params, onPress }: TagFilterMenuProps) {
  const t = useLocalize();
  const send = useSend();
  const { clusterId, labels, placeholders, enableGrants } = mockItem.data;
  const title = labels?.filterTitle ?? placeholders?.[0] ?? '';
  const tags = useCluster(clusterId);
  const isConnected = useSelect(network.selectors.isConnected);
  useEffect(() => {
    if (isConnected) send(actions.requestLoadCluster(clusterId, null, null, enableGrants === true));
  }, [send, clusterId, enableGrants, isConnected]);

  const titles = chosenTags(params, tags).map((tag) => tag.title);
  return <MenuItem label={t(title)} {...summaryOf(titles)} onPress={() => onPress(mockItem, { title })} />;
}
