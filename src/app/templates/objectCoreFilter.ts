import { template, type TemplateRegistry } from '@/common/components/templates';
import { TypeFilterMenu } from '@/features/content/templates/documentsFilter/TypeFilterMenu';
import { TagFilterMenu } from '@/features/content/templates/objectCoreFilter/TagFilterMenu';
import { UserFilterMenu } from '@/features/content/templates/objectCoreFilter/UserFilterMenu';

const tagFilter = template(
  () => import('@/features/content/templates/objectCoreFilter/FilterSelectMultiTagsTemplate'),
  { Menu: TagFilterMenu },
);

/** The templates for list filters (by tag, by user). The back end specifies which of them a list offers. */
export const objectCoreFilter: TemplateRegistry[string] = {
  BattleFilterDocTagTemplate: tagFilter,
  BattleFilterUsersTemplate: template(
    () => import('@/features/content/templates/objectCoreFilter/SelectUserTemplate'),
    { Menu: UserFilterMenu },
  ),
};

/** The filter templates of the document list. */
export const documentsFilter: TemplateRegistry[string] = {
  DocumentFilterTagTemplate: tagFilter,
  DocumentFilterTypeTemplate: template(
    () => import('@/features/content/templates/documentsFilter/DocumentFilterTypeTemplate'),
    { Menu: TypeFilterMenu },
  ),
};
