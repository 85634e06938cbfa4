import { template, type TemplateRegistry } from '@/common/components/templates';

/** The steps of the onboarding flow. */
export const onboarding: TemplateRegistry[string] = {
  Auth0LoginTemplate: template(() => import('@/common/templates/onboarding/Auth0LoginTemplate')),
  ForgotPasswordTemplate: template(() => import('@/common/templates/onboarding/ForgotPasswordTemplate')),
};
