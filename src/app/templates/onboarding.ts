import { template, type TemplateRegistry } from '@/common/components/templates';

/** The steps of the onboarding flow. */
export const onboarding: TemplateRegistry[string] = {
  AboutYouTemplate: template(() => import('@/common/templates/onboarding/AboutYouTemplate')),
  Auth0EmailSignUpTemplate: template(() => import('@/common/templates/onboarding/Auth0EmailSignUpTemplate')),
  Auth0LoginTemplate: template(() => import('@/common/templates/onboarding/Auth0LoginTemplate')),
  AvatarBiographyTemplate: template(() => import('@/common/templates/onboarding/AvatarBiographyTemplate')),
  CarouselSwitchTemplate: template(() => import('@/common/templates/onboarding/CarouselSwitchTemplate')),
  ForgotPasswordTemplate: template(() => import('@/common/templates/onboarding/ForgotPasswordTemplate')),
  PersonnalInformationTemplate: template(() => import('@/common/templates/onboarding/PersonnalInformationTemplate')),
  PolicyAndTermsTemplate: template(() => import('@/common/templates/onboarding/PolicyAndTermsTemplate')),
  SelectMultiTagsTextTemplate: template(() => import('@/common/templates/onboarding/tags/SelectMultiTagsTextTemplate')),
  SelectMultiTagsThumbTemplate: template(() => import('@/common/templates/onboarding/tags/SelectMultiTagsThumbTemplate')),
  SelectSingleTagTemplate: template(() => import('@/common/templates/onboarding/tags/SelectSingleTagTemplate')),
  SelectThreeTagsTemplate: template(() => import('@/common/templates/onboarding/tags/SelectThreeTagsTemplate')),
  TextProfileTemplate: template(() => import('@/common/templates/onboarding/TextProfileTemplate')),
  TextSwitchTemplate: template(() => import('@/common/templates/onboarding/TextSwitchTemplate')),
  TrainerCodeTemplate: template(() => import('@/common/templates/onboarding/TrainerCodeTemplate')),
};
