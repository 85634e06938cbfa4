/*
 * Loads one tag cluster when the page opens, and hands its tags to `CheckListPage`, which stores
 * the ticked ids under that cluster's own key in `tags`.
 */
import { useEffect } from 'react';
import { clusterRequest } from '@/features/people/data/tagsRef';
import * as app from '@/src/state/app';
import { useTags } from '@/features/people/data/useTags';
import { useSelect } from '@/src/state/storeHooks';
import { CheckListPage } from './CheckListPage';
import type { FilterPageProps } from './filterTemplate';

/** The drafts filter page for choosing tags from one tag cluster, such as all countries. */
export default function DocumentFilterTagTemplate(page: FilterPageProps) {
  const clusterId = String(page.mockItem.data?.clusterId ?? '');
  const { tags, loadCluster } = useTags(clusterId);
  // The 'loading' state counts only while there are no tags, so tags already in the store stay
  // listed during a reload. Retrying is offered only after a failure.
  const state = useSelect(app.selectors.listState, clusterRequest(clusterId), true);
  useEffect(loadCluster, [loadCluster]);
  const choices = tags.map(({ tagId, title }) => ({ value: tagId, label: title }));
  return (
    <CheckListPage
      page={page}
      choices={choices}
      paths={[['tags', clusterId]]}
      isLoading={state === 'loading' && tags.length === 0}
      onRetry={state === 'failed' ? loadCluster : undefined}
    />
  );
}
