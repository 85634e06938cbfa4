import { template, type TemplateRegistry } from '@/common/components/templates';

/** The section templates of the profile screen. */
export const profile: TemplateRegistry[string] = {
  BadgesTemplate: template(() => import('@/features/achievements/templates/BadgesTemplate')),
  DescriptionUserProfileTemplate: template(
    () => import('@/features/profile/templates/sections/DescriptionUserProfileTemplate'),
  ),
  MenuProfileTemplate: template(() => import('@/features/profile/templates/sections/MenuProfileTemplate')),
  ModuleTagsProfileTemplate: template(() => import('@/features/profile/templates/sections/ModuleTagsTemplate')),
  PasswordTemplate: template(() => import('@/features/profile/templates/PasswordTemplate')),
  PictureHeaderProfileTemplate: template(
    () => import('@/features/profile/templates/sections/PictureHeaderProfileTemplate'),
  ),
  UserProfileTemplate: template(() => import('@/features/profile/templates/sections/UserProfileTemplate')),
};

/** The templates for the sections shown on another user's profile screen. */
export const userProfile: TemplateRegistry[string] = {
  ModuleTagsProfileTemplate: profile.ModuleTagsProfileTemplate!,
  PictureHeaderProfileTemplate: profile.PictureHeaderProfileTemplate!,
  UserProfileTemplate: profile.UserProfileTemplate!,
};
