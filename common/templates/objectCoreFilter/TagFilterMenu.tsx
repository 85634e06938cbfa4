import { useEffect } from 'react';
import { useLocalize, useSend } from '@/common/components/connected';
import { MenuItem, summaryOf } from '@/common/components/filters/MenuItem';
import { actions } from '@/features/people/data/tagsRef';
import { chosenTags, type TagFilterMenuProps } from './tagFilter';
import { useCluster } from './useCluster';

/** Sums up which tags of one cluster are chosen, and has them loaded. */
export function TagFilterMenu({ mockItem, params, onPress }: TagFilterMenuProps) {
  const t = useLocalize();
  const send = useSend();
  const { clusterId, labels, enableGrants } = mockItem.data;
  const tags = useCluster(clusterId);
  useEffect(() => {
    send(actions.requestLoadCluster(clusterId, null, null, enableGrants === true));
  }, [send, clusterId, enableGrants]);

  const titles = chosenTags(params, tags).map(({ title }) => title);
  return <MenuItem label={t(labels.filterTitle)} {...summaryOf(titles)} onPress={() => onPress(mockItem, { title: labels.filterTitle })} />;
}
