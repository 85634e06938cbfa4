import type { Saga } from '@/src/core/sagas/watch';
import { BadgesSagas } from '@/features/achievements/data/BadgesSagas';
import { BookmarkSagas } from '@/features/achievements/data/BookmarkSagas';
import { MeBadgesSagas } from '@/features/achievements/data/MeBadgesSagas';
import { AnswerPermissionsHookSagas } from '@/features/ask/data/AnswerPermissionsHookSagas';
import { AnswerPermissionsSagas } from '@/features/ask/data/AnswerPermissionsSagas';
import { AskSagas } from '@/features/ask/data/AskSagas';
import { AutocompleteSagas } from '@/features/ask/data/AutocompleteSagas';
import { CISagas } from '@/features/ask/data/CISagas';
import { MyAskSagas } from '@/features/ask/data/MyAskSagas';
import { AuthSagas } from '@/features/auth/data/AuthSagas';
import { BrowserAuthSagas } from '@/features/auth/data/BrowserAuthSagas';
import { InviteCode } from '@/features/auth/data/InviteCodeSagas';
import { OnboardingHookSagas } from '@/features/auth/data/OnboardingHookSagas';
import { OnboardingSagas } from '@/features/auth/data/OnboardingSagas';
import { BattleSagas } from '@/features/battles/data/BattleSagas';
import { EventSagas } from '@/features/calendar/data/EventSagas';
import { ObjectCoreSagas } from '@/features/calendar/data/ObjectCoreSagas';
import { ObjectListSagas } from '@/features/calendar/data/ObjectListSagas';
import { CommentsSagas } from '@/features/content/data/CommentsSagas';
import { DocumentSagas } from '@/features/content/data/DocumentSagas';
import { InsightDraftSagas } from '@/features/content/data/InsightDraftSagas';
import { InsightSagas } from '@/features/content/data/InsightSagas';
import { ObjectCore2Sagas } from '@/features/content/data/ObjectCore2Sagas';
import { PreviewSagas } from '@/features/content/data/PreviewSagas';
import { ChatSubscriptionSagas } from '@/features/chat/data/ChatSubscriptionSagas';
import { ConversationSagas } from '@/features/chat/data/ConversationSagas';
import { ConversationsSagas } from '@/features/chat/data/ConversationsSagas';
import { DraftSagas } from '@/features/chat/data/DraftSagas';
import { FiltersSagas } from '@/features/chat/data/FiltersSagas';
import { MessagesSagas } from '@/features/chat/data/MessagesSagas';
import { HomeFlowSagas } from '@/features/feed/data/HomeFlowSagas';
import { DocumentDraftSagas } from '@/features/drafts/data/DocumentDraftSagas';
import { FileTransferSagas } from '@/features/media/data/FileTransferSagas';
import { GiphySagas } from '@/features/media/data/GiphySagas';
import { TrainerCode } from '@/features/invites/data/TrainerCodeSagas';
import { NotesSagas } from '@/features/notes/data/NotesSagas';
import { NotificationsSagas } from '@/features/notifications/data/NotificationsSagas';
import { PushNotificationsSagas } from '@/features/notifications/data/PushNotificationsSagas';
import { GrantsSagas } from '@/features/people/data/GrantsSagas';
import { DegreesDraftRefSagas } from '@/features/learning/data/DegreesDraftRefSagas';
import { DegreesRefSagas } from '@/features/learning/data/DegreesRefSagas';
import { LearningNavSaga } from '@/features/learning/data/LearningNavSaga';
import { LibrarySagas } from '@/features/learning/data/LibrarySagas';
import { PdfSagas } from '@/features/learning/data/PdfSagas';
import { MeConfigSagas } from '@/features/people/data/MeConfigSagas';
import { MeProfileSagas } from '@/features/people/data/MeProfileSagas';
import { Me } from '@/features/people/data/MeSagas';
import { MeTagsSagas } from '@/features/people/data/MeTagsSagas';
import { TagsRefSagas } from '@/features/people/data/TagsRefSagas';
import { UsersSagas } from '@/features/people/data/UsersSagas';
import { ProfileTemplateSagas } from '@/features/profile/data/ProfileTemplateSagas';
import { NavigationSagas } from '@/src/services/navigation/NavigationSagas';
import { AppConfigHookSagas } from '@/src/state/AppConfigHookSagas';
import { AppConfigSagas } from '@/src/state/AppConfigSagas';
import { AppSagas } from '@/src/state/AppSagas';
import { NetworkSagas } from '@/src/state/NetworkSagas';
import { OutboxSagas } from '@/src/state/OutboxSagas';
import { StatsSagas } from '@/src/state/StatsSagas';
import { TranslationSagas } from '@/src/state/TranslationSagas';

/** Add a feature's saga classes here. If several classes handle the same action, they start in this order. */
export const sagaClasses: readonly { loop(): Saga }[] = [
  AppSagas,
  AppConfigSagas,
  TranslationSagas,
  NavigationSagas,
  NetworkSagas,
  OutboxSagas,
  BrowserAuthSagas,
  OnboardingSagas,
  AuthSagas,
  TagsRefSagas,
  MeProfileSagas,
  MeTagsSagas,
  MeConfigSagas,
  OnboardingHookSagas,
  Me,
  ConversationSagas,
  ConversationsSagas,
  DraftSagas,
  MessagesSagas,
  FiltersSagas,
  InviteCode,
  UsersSagas,
  ChatSubscriptionSagas,
  FileTransferSagas,
  GiphySagas,
  DocumentSagas,
  PreviewSagas,
  HomeFlowSagas,
  InsightSagas,
  InsightDraftSagas,
  DocumentDraftSagas,
  CommentsSagas,
  ObjectCore2Sagas,
  NotesSagas,
  ObjectListSagas,
  ObjectCoreSagas,
  EventSagas,
  DegreesRefSagas,
  DegreesDraftRefSagas,
  LearningNavSaga,
  LibrarySagas,
  PdfSagas,
  AskSagas,
  AutocompleteSagas,
  CISagas,
  AnswerPermissionsSagas,
  AnswerPermissionsHookSagas,
  MyAskSagas,
  BattleSagas,
  BadgesSagas,
  MeBadgesSagas,
  BookmarkSagas,
  TrainerCode,
  GrantsSagas,
  PushNotificationsSagas,
  NotificationsSagas,
  ProfileTemplateSagas,
  StatsSagas,
  AppConfigHookSagas,
];
