import { template, type TemplateRegistry } from '@/common/components/templates';

/** The field templates of the settings screens. */
export const profileSettings: TemplateRegistry[string] = {
  BirthdayTemplate: template(() => import('@/features/profile/templates/fields/BirthdayTemplate')),
  CacheTemplate: template(() => import('@/features/profile/templates/fields/CacheTemplate')),
  DeveloperTemplate: template(() => import('@/features/profile/templates/fields/DeveloperTemplate')),
  DropDownFieldsTemplate: template(() => import('@/features/profile/templates/fields/DropDownFieldsTemplate')),
  ExternalLink: template(() => import('@/features/profile/templates/fields/ExternalLink')),
  ForgetMeTemplate: template(() => import('@/features/profile/templates/fields/ForgetMeTemplate')),
  LanguageSelectorTemplate: template(() => import('@/features/profile/templates/fields/LanguageSelectorTemplate')),
  NotificationPreferenceContentSwitchTemplate: template(
    () => import('@/features/profile/templates/fields/NotificationPreferenceContentSwitchTemplate'),
  ),
  NotificationPreferenceSwitchTemplate: template(
    () => import('@/features/profile/templates/fields/NotificationPreferenceSwitchTemplate'),
  ),
  NotificationPreferenceTitleTemplate: template(
    () => import('@/features/profile/templates/fields/NotificationPreferenceTitleTemplate'),
  ),
  PasswordTemplate: template(() => import('@/features/profile/templates/PasswordTemplate')),
  ReleaseNoteTemplate: template(() => import('@/features/profile/templates/fields/ReleaseNoteTemplate')),
  RequestDataTemplate: template(() => import('@/features/profile/templates/fields/RequestDataTemplate')),
  SendMyQuestionTemplate: template(() => import('@/features/profile/templates/fields/SendMyQuestionTemplate')),
  TextInputTemplate: template(() => import('@/features/profile/templates/fields/TextInputTemplate')),
  TextTemplate: template(() => import('@/features/profile/templates/fields/TextTemplate')),
  TrackingPreferenceSwitchTemplate: template(
    () => import('@/features/profile/templates/fields/TrackingPreferenceSwitchTemplate'),
  ),
};
