/*
 * Reads a cluster's tags from the store, through a selector that each component instance creates
 * once and keeps.
 */
import { useState } from 'react';
import { useSelect } from '@/common/components/connected';
import { createClusterSelector } from '@/features/people/data/tagsRef';

/** The loaded tags of a cluster. */
export function useCluster(clusterId: string) {
  const [select] = useState(createClusterSelector);
  return useSelect(select, clusterId);
}
