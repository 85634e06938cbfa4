import CarouselSwitchTemplate from '@/features/auth/templates/CarouselSwitchTemplate';
import { template, type TemplateRegistry } from '@/common/components/templates';

/** The step templates of the onboarding flow. */
export const onboarding: TemplateRegistry[string] = {
  AboutYouTemplate: template(() => import('@/features/auth/templates/AboutYouTemplate')),
  Auth0EmailSignUpTemplate: template(() => import('@/features/auth/templates/Auth0EmailSignUpTemplate')),
  Auth0LoginTemplate: template(() => import('@/features/auth/templates/Auth0LoginTemplate')),
  AvatarBiographyTemplate: template(() => import('@/features/auth/templates/AvatarBiographyTemplate')),
  // This template is not lazy-loaded, because it is the first screen that a new user sees.
  CarouselSwitchTemplate: template(async () => ({ default: CarouselSwitchTemplate })),
  ForgotPasswordTemplate: template(() => import('@/features/auth/templates/ForgotPasswordTemplate')),
  PersonnalInformationTemplate: template(() => import('@/features/auth/templates/PersonnalInformationTemplate')),
  PolicyAndTermsTemplate: template(() => import('@/features/auth/templates/PolicyAndTermsTemplate')),
  SelectMultiTagsTextTemplate: template(() => import('@/features/auth/templates/tags/SelectMultiTagsTextTemplate')),
  SelectMultiTagsThumbTemplate: template(() => import('@/features/auth/templates/tags/SelectMultiTagsThumbTemplate')),
  SelectSingleTagTemplate: template(() => import('@/features/auth/templates/tags/SelectSingleTagTemplate')),
  SelectThreeTagsTemplate: template(() => import('@/features/auth/templates/tags/SelectThreeTagsTemplate')),
  TextProfileTemplate: template(() => import('@/features/auth/templates/TextProfileTemplate')),
  TextSwitchTemplate: template(() => import('@/features/auth/templates/TextSwitchTemplate')),
  TrainerCodeTemplate: template(() => import('@/features/auth/templates/TrainerCodeTemplate')),
};
