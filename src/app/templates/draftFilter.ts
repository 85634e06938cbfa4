import { template, type TemplateRegistry } from '@/common/components/templates';
import { ListFilterMenu } from '@/features/drafts/templates/ListFilterMenu';
import { VersionFilterMenu } from '@/features/drafts/templates/VersionFilterMenu';

const listFilter = template(() => import('@/features/drafts/templates/ListFilterTemplate'), { Menu: ListFilterMenu });

/** The filters of what is not published yet. */
export const draftFilter: TemplateRegistry[string] = {
  DocumentFilterCustomTemplate: template(() => import('@/features/drafts/templates/VersionFilterTemplate'), { Menu: VersionFilterMenu }),
  DocumentFilterLangTemplate: listFilter,
  DocumentFilterTagTemplate: listFilter,
  DocumentFilterTypeTemplate: listFilter,
};
