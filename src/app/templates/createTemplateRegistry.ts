import type { TemplateRegistry } from '@/common/components/templates';
import { objectCoreFilter } from './objectCoreFilter';
import { onboarding } from './onboarding';

/**
 * Every template by category and key, the keys being those that content names. Add one with
 * `Name: template(() => import('…'))`.
 */
export const createTemplateRegistry = (): TemplateRegistry => ({
  objectCoreFilter,
  onboarding,
});
