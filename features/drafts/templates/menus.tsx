/** The rows of the drafts filter menu. Each summarises what is selected on one filter page. */
import { type ComponentProps, useEffect } from 'react';
import { MenuItem, summaryOf } from '@/common/components/filters/MenuItem';
import { COUNTRY_CLUSTER, isForMasters, listAt } from '../data/draftFilter';
import { useTags } from '@/features/people/data/useTags';
import { useLocalize } from '@/src/state/storeHooks';
import { reportFilterPage } from '../usage';
import { type FilterMenuProps, useFilterTitle } from './filterTemplate';

type RowProps = Pick<ComponentProps<typeof MenuItem>, 'description' | 'count' | 'disabled'> & { menu: FilterMenuProps };

/**
 * The frame that the menus below share: it supplies the title and the press handling, while each
 * menu passes its own summary and `disabled` flag through `row`.
 */
function Row({ menu: { mockItem, onPress }, ...row }: RowProps) {
  function open() {
    reportFilterPage(mockItem.data?.placeholders?.[0]);
    onPress(mockItem, undefined);
  }
  return <MenuItem label={useFilterTitle(mockItem)} onPress={open} {...row} />;
}

export function LangMenu(menu: FilterMenuProps) {
  const t = useLocalize();
  return <Row menu={menu} {...summaryOf(listAt(menu.params, ['langs']).map((lang) => t(lang)))} />;
}

export function TypeMenu(menu: FilterMenuProps) {
  const t = useLocalize();
  const { types = [], pageTypes = [] } = menu.params;
  // The 'card' entry is worded by the first chosen card kind. With types ['lesson', 'card'] and
  // pageTypes ['quiz', 'poll'], the labels are those of 'lesson' and 'quiz'. Without card kinds,
  // 'card' itself is translated.
  return <Row menu={menu} {...summaryOf(types.map((type) => t((type === 'card' && pageTypes[0]) || type)))} />;
}

export function TagMenu(menu: FilterMenuProps) {
  const clusterId = String(menu.mockItem.data?.clusterId ?? '');
  const { tags, loadCluster } = useTags(clusterId);
  const hasTags = tags.length > 0;
  // Loads the cluster only while it has no tags, so tags that are already there are not requested
  // again by this row.
  useEffect(() => {
    if (!hasTags) loadCluster();
  }, [hasTags, loadCluster]);
  // A chosen tag that is not loaded yet gives an empty title and is not dropped, so `titles` keeps
  // one entry for each chosen tag.
  const titles = listAt(menu.params, ['tags', clusterId]).map(
    (chosen) => tags.find(({ tagId }) => tagId === chosen)?.title ?? '',
  );
  // Choosing as many tags as the cluster holds is summed up like choosing none.
  return (
    <Row
      menu={menu}
      {...summaryOf(titles.length === tags.length ? [] : titles)}
      disabled={clusterId === COUNTRY_CLUSTER && isForMasters(menu.params)}
    />
  );
}

export function WorkFlowMenu(menu: FilterMenuProps) {
  const t = useLocalize();
  return <Row menu={menu} description={t(menu.params.master ?? menu.params.defaultMaster ?? '')} />;
}
