/*
 * Builds one menu row from the filter's description and the current parameters. The selection is
 * read with the same helper as on the filter page, so both agree on what is selected.
 */
import { MenuItem, summaryOf } from '@/common/components/filters/MenuItem';
import { useLocalize } from '@/src/state/storeHooks';
import type { FilterParams } from '../objectCoreFilter/tagFilter';
import { chosenTypes, type TypeFilterItem } from './DocumentFilterTypeTemplate';

type Props = {
  mockItem: TypeFilterItem;
  params: FilterParams | null;
  onPress: (mockItem: TypeFilterItem, menuItemData: { title: string }) => void;
};

/** The filter menu row that summarises the selected document types. */
export function TypeFilterMenu({ mockItem, params, onPress }: Props) {
  const t = useLocalize();
  // The first placeholder is a translation key. Its translation labels the row and is also handed
  // to `onPress` as the title.
  const title = t(mockItem.data?.placeholders?.[0] ?? '');
  return (
    <MenuItem
      label={title}
      {...summaryOf(chosenTypes(params).map((type) => t(type)))}
      onPress={() => onPress(mockItem, { title })}
    />
  );
}
