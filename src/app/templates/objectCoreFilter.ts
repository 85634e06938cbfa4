import { template, type TemplateRegistry } from '@/common/components/templates';
import { TagFilterMenu } from '@/features/content/templates/objectCoreFilter/TagFilterMenu';

/** The filters that served descriptions of lists name. */
export const objectCoreFilter: TemplateRegistry[string] = {
  BattleFilterDocTagTemplate: template(() => import('@/features/content/templates/objectCoreFilter/FilterSelectMultiTagsTemplate'), { Menu: TagFilterMenu }),
};
