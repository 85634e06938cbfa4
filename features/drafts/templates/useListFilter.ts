import { useState } from 'react';
import { useLocalize, useSelect } from '@/common/components/connected';
import { createClusterSelector } from '@/features/people/data/tagsRef';
import { CARD_TYPES, type DraftFilter, type ListName, tagsOf, type VersionChoice } from '../data/draftFilter';

/** What the served description says of one filter: its title, and what there is to choose from. */
export type FilterItem = {
  template: string;
  data?: { placeholders?: readonly string[]; langs?: readonly string[]; types?: readonly string[]; clusterId?: string };
  criterias?: readonly VersionChoice[];
};
export type FilterMenuProps = { mockItem: FilterItem; params: DraftFilter; onPress: (mockItem: FilterItem, menuItemData: undefined) => void };
export type FilterPageProps = { mockItem: FilterItem; params: DraftFilter; onParamsChange: (params: DraftFilter) => void; onPressBack: () => void };

type Choice = { value: string; label: string };

export function useFilterTitle({ data }: FilterItem): string {
  const t = useLocalize();
  return t(data?.placeholders?.[0] ?? '');
}

/** The list that a filter is ticked from, and where the filter keeps what is chosen. */
export function useListFilter({ data: { langs, types, clusterId = '' } = {} }: FilterItem): { list: ListName; choices: readonly Choice[] } {
  const t = useLocalize();
  const [select] = useState(createClusterSelector);
  const tags = useSelect(select, clusterId);
  const worded = (values: readonly string[]) => values.map((value) => ({ value, label: t(value) }));
  if (langs) return { list: 'langs', choices: worded(langs) };
  if (types) return { list: 'types', choices: worded([...types, ...CARD_TYPES]) };
  return { list: tagsOf(clusterId), choices: tags.map(({ tagId, title }) => ({ value: tagId, label: title })) };
}
