/*
 * Renders the menu row for the version filter; a filter without a `version` is described by
 * `USUAL_VERSION`, the same fallback that the version page uses to mark its selected item.
 */
import { useLocalize } from '@/common/components/connected';
import { MenuItem } from '@/common/components/filters/MenuItem';
import { USUAL_VERSION } from '../data/draftFilter';
import { reportFilterPage } from '../usage';
import { type FilterMenuProps, useFilterTitle } from './useListFilter';

/** Says which versions are listed: there is always one choice in force. */
export function VersionFilterMenu({ mockItem, params, onPress }: FilterMenuProps) {
  const t = useLocalize();
  return (
    <MenuItem
      label={useFilterTitle(mockItem)}
      description={t(params.version?.name ?? USUAL_VERSION)}
      onPress={() => {
        reportFilterPage(mockItem.data?.placeholders?.[0]);
        onPress(mockItem, undefined);
      }}
    />
  );
}
