import { template, type TemplateRegistry } from '@/common/components/templates';

/** How a code for newcomers is set up and passed on. */
export const codeGenerator: TemplateRegistry[string] = {
  CodeSetupTemplate: template(() => import('@/features/invites/templates/CodeSetupTemplate')),
  DirectShareTemplate: template(() => import('@/features/invites/templates/DirectShareTemplate')),
  EmailShareTemplate: template(() => import('@/features/invites/templates/EmailShareTemplate')),
  SMSShareTemplate: template(() => import('@/features/invites/templates/SMSShareTemplate')),
};
