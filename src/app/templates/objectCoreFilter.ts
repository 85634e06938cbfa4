import { template, type TemplateRegistry } from '@/common/components/templates';
import { TagFilterMenu } from '@/common/templates/objectCoreFilter/TagFilterMenu';

/** The filters that served descriptions of lists name. */
export const objectCoreFilter: TemplateRegistry[string] = {
  BattleFilterDocTagTemplate: template(() => import('@/common/templates/objectCoreFilter/FilterSelectMultiTagsTemplate'), { Menu: TagFilterMenu }),
};
