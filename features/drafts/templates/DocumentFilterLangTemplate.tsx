/*
 * Offers the languages served for this page as translated choices, and leaves ticking, resetting
 * and writing `langs` to `CheckListPage`.
 */
import { useLocalize } from '@/src/state/storeHooks';
import { CheckListPage } from './CheckListPage';
import type { FilterPageProps } from './filterTemplate';

export default function DocumentFilterLangTemplate(page: FilterPageProps) {
  const t = useLocalize();
  const langs = page.mockItem.data?.langs ?? [];
  return <CheckListPage page={page} choices={langs.map((value) => ({ value, label: t(value) }))} paths={[['langs']]} />;
}
