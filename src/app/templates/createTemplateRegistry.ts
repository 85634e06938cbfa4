import type { TemplateRegistry } from '@/common/components/templates';
import { cardTemplates, draft, homeFlow } from '@/features/feed/cardTemplates';
import { ask } from './ask';
import { bookmark } from './bookmark';
import { codeGenerator } from './codeGenerator';
import { common } from './common';
import { conversation } from './conversation';
import { conversationAction } from './conversationAction';
import { draftFilter } from './draftFilter';
import { insight } from './insight';
import { learning } from './learning';
import { message } from './message';
import { eventCreation } from './eventCreation';
import { documentsFilter, objectCoreFilter } from './objectCoreFilter';
import { onboarding } from './onboarding';
import { popUp } from './popUp';
import { profile, userProfile } from './profile';
import { profileSettings } from './settings';

/** All components that the server can ask for by name. Add a component in the file of its category. */
export const createTemplateRegistry = (): TemplateRegistry => ({
  ask,
  bookmark,
  cards: {},
  cardTemplates,
  codeGenerator,
  common,
  conversation,
  conversation_action: conversationAction,
  documentsFilter,
  draft,
  draftFilter,
  homeFlow,
  insight,
  learning,
  message,
  objectCoreFilter,
  objectCore_Event_create: eventCreation,
  onboarding,
  popUp,
  profile,
  profileSettings,
  userProfile,
});
