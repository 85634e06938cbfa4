import type { OnboardingStep } from '@/features/auth/data/onboarding';

/** Props of every component that renders an onboarding step. The server supplies `datas` and `metas`. */
export type OnboardingTemplateProps<Datas = OnboardingStep['datas'], Metas = OnboardingStep['metas']> = {
  /** True for the visible step. Earlier steps in the stack stay mounted. */
  isFocused: boolean;
  datas: Datas;
  metas: Metas & StepBackground;
  routes: OnboardingStep['routes'];
  closeKeyboard: () => void;
  /** The step's name, which also labels its analytics events. */
  stepName: string;
};

/** The step's background: a colour or an image URL. */
export type StepBackground = { background?: string; backgroundType?: 'color' | 'image' };
