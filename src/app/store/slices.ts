/** Every slice of the store, by name. Add a feature's slices here. */
import * as badges from '@/features/achievements/data/badges';
import * as bookmarks from '@/features/achievements/data/bookmarks';
import * as meBadges from '@/features/achievements/data/meBadges';
import * as answerPermissions from '@/features/ask/data/answerPermissions';
import * as answerPermissionsHook from '@/features/ask/data/answerPermissionsHook';
import * as ask from '@/features/ask/data/ask';
import * as autocomplete from '@/features/ask/data/autocomplete';
import * as ci from '@/features/ask/data/ci';
import * as myAsk from '@/features/ask/data/myAsk';
import * as auth from '@/features/auth/data/auth';
import * as browserAuth from '@/features/auth/data/browserAuth';
import * as inviteCode from '@/features/auth/data/inviteCode';
import * as onboarding from '@/features/auth/data/onboarding';
import * as battles from '@/features/battles/data/battles';
import * as event from '@/features/calendar/data/event';
import * as events from '@/features/calendar/data/events';
import * as objectCore from '@/features/calendar/data/objectCore';
import * as comments from '@/features/content/data/comments';
import * as document from '@/features/content/data/document';
import * as insight from '@/features/content/data/insight';
import * as insightDraft from '@/features/content/data/insightDraft';
import * as objectCore2 from '@/features/content/data/objectCore2';
import * as preview from '@/features/content/data/preview';
import * as documentDraft from '@/features/drafts/data/documentDraft';
import * as degreesDraftRef from '@/features/learning/data/degreesDraftRef';
import * as degreesRef from '@/features/learning/data/degreesRef';
import * as learningNav from '@/features/learning/data/learningNav';
import * as library from '@/features/learning/data/library';
import * as homeFlow from '@/features/feed/data/homeFlow';
import * as pdfSection from '@/features/learning/data/pdfSection';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import * as giphy from '@/features/media/data/giphy';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import * as chatSubscription from '@/features/chat/data/chatSubscription';
import * as conversation from '@/features/chat/data/conversation';
import * as conversations from '@/features/chat/data/conversations';
import * as trainerCode from '@/features/invites/data/trainerCode';
import * as notes from '@/features/notes/data/notes';
import * as notifications from '@/features/notifications/data/notifications';
import * as pushNotifications from '@/features/notifications/data/pushNotifications';
import * as grants from '@/features/people/data/grants';
import * as me from '@/features/people/data/me';
import * as meConfig from '@/features/people/data/meConfig';
import * as meProfile from '@/features/people/data/meProfile';
import * as meTags from '@/features/people/data/meTags';
import * as tagsRef from '@/features/people/data/tagsRef';
import * as users from '@/features/people/data/users';
import * as profile from '@/features/profile/data/profile';
import * as app from '@/src/state/app';
import * as appCache from '@/src/state/appCache';
import * as appConfig from '@/src/state/appConfig';
import * as i18nState from '@/src/state/i18nState';
import * as navigation from '@/src/state/navigation';
import * as network from '@/src/state/network';
import * as outbox from '@/src/state/outbox';
import * as stats from '@/src/state/stats';
import * as translation from '@/src/state/translation';

export const slices = {
  answerPermissions,
  answerPermissionsHook,
  app,
  appCache,
  appConfig,
  ask,
  auth,
  autocomplete,
  badges,
  battles,
  bookmarks,
  browserAuth,
  chatSubscription,
  ci,
  comments,
  conversation,
  conversations,
  degreesDraftRef,
  degreesRef,
  document,
  documentDraft,
  event,
  events,
  fileTransfer,
  giphy,
  grants,
  homeFlow,
  i18nState,
  inviteCode,
  insight,
  insightDraft,
  learningNav,
  library,
  me,
  meBadges,
  meConfig,
  meProfile,
  meTags,
  mediaPlayer,
  myAsk,
  navigation,
  network,
  notes,
  notifications,
  objectCore,
  objectCore2,
  onboarding,
  outbox,
  pdfSection,
  preview,
  profile,
  pushNotifications,
  stats,
  tagsRef,
  trainerCode,
  translation,
  users,
} satisfies Record<string, { initialState: object; reducer: unknown; actions: object }>;

export type RootState = { [Name in keyof typeof slices]: (typeof slices)[Name]['initialState'] };
