import { template, type TemplateRegistry } from '@/common/components/templates';

/** The templates for setting up and sharing an invite code. */
export const codeGenerator: TemplateRegistry[string] = {
  CodeSetupTemplate: template(() => import('@/features/invites/templates/CodeSetupTemplate')),
  DirectShareTemplate: template(() => import('@/features/invites/templates/DirectShareTemplate')),
  EmailShareTemplate: template(() => import('@/features/invites/templates/EmailShareTemplate')),
  SMSShareTemplate: template(() => import('@/features/invites/templates/SMSShareTemplate')),
};
