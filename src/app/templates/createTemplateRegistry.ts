import type { TemplateRegistry } from '@/common/components/templates';
import { cardTemplates, homeFlow } from './cards';
import { conversation } from './conversation';
import { insight } from './insight';
import { learning } from './learning';
import { objectCoreFilter } from './objectCoreFilter';
import { onboarding } from './onboarding';
import { popUp } from './popUp';
import { profile } from './profile';
import { profileSettings } from './settings';

/**
 * Every template by category and key, the keys being those that content names. Add one to its category's file with
 * `Name: template(() => import('…'))`; a new category gets a file beside this one and joins here.
 */
export const createTemplateRegistry = (): TemplateRegistry => ({
  cardTemplates,
  conversation,
  homeFlow,
  insight,
  learning,
  objectCoreFilter,
  onboarding,
  popUp,
  profile,
  profileSettings,
});
