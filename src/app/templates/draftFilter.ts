import { template, type TemplateRegistry } from '@/common/components/templates';
import { LangMenu, TagMenu, TypeMenu, WorkFlowMenu } from '@/features/drafts/templates/menus';

/** The filter templates of the unpublished content list. */
export const draftFilter: TemplateRegistry[string] = {
  DocumentFilterCustomTemplate: template(() => import('@/features/drafts/templates/DocumentFilterWorkFlowTemplate'), {
    Menu: WorkFlowMenu,
  }),
  DocumentFilterLangTemplate: template(() => import('@/features/drafts/templates/DocumentFilterLangTemplate'), {
    Menu: LangMenu,
  }),
  DocumentFilterTagTemplate: template(() => import('@/features/drafts/templates/DocumentFilterTagTemplate'), {
    Menu: TagMenu,
  }),
  DocumentFilterTypeTemplate: template(() => import('@/features/drafts/templates/DocumentFilterTypeTemplate'), {
    Menu: TypeMenu,
  }),
};
