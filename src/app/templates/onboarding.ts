import type { TemplateRegistry } from '@/common/components/templates';

/** The steps of the onboarding flow. */
export const onboarding: TemplateRegistry[string] = {};
