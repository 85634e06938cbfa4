/*
 * Renders the menu row of a list filter by matching the chosen values against the choices from
 * `useListFilter`; pressing the row reports it and then opens its page.
 */
import { useEffect } from 'react';
import { useSelect, useSend } from '@/common/components/connected';
import { MenuItem, summaryOf } from '@/common/components/filters/MenuItem';
import * as tagsRef from '@/features/people/data/tagsRef';
import * as network from '@/src/state/network';
import { chosen, COUNTRIES, isForMasters } from '../data/draftFilter';
import { reportFilterPage } from '../usage';
import { type FilterMenuProps, useFilterTitle, useListFilter } from './useListFilter';

/** Sums up what is ticked, and has the tags loaded that there are to choose from. */
export function ListFilterMenu({ mockItem, params, onPress }: FilterMenuProps) {
  const send = useSend();
  const title = useFilterTitle(mockItem);
  const { list, choices } = useListFilter(mockItem);
  const clusterId = mockItem.data?.clusterId;
  const isConnected = useSelect(network.selectors.isConnected);
  // Runs again when the connection returns, so a row first shown offline still gets its tags
  // requested.
  useEffect(() => {
    if (clusterId && isConnected) send(tagsRef.actions.requestLoadCluster(clusterId));
  }, [send, clusterId, isConnected]);

  // A chosen value without a matching choice, such as a tag not loaded yet, is dropped and leaves
  // no blank label.
  const labels = chosen(params, list).flatMap((wanted) => choices.find(({ value }) => value === wanted)?.label ?? []);
  // With a whole cluster ticked, the row is summed up as if nothing were ticked.
  const isEveryTag = clusterId !== undefined && labels.length === choices.length;
  return (
    <MenuItem
      label={title}
      {...summaryOf(isEveryTag ? [] : labels)}
      disabled={list === COUNTRIES && isForMasters(params)}
      onPress={() => {
        reportFilterPage(mockItem.data?.placeholders?.[0]);
        onPress(mockItem, undefined);
      }}
    />
  );
}
