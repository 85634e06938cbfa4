import type { OnboardingStep } from '@/features/auth/data/onboarding';

/** What every step template gets from the screen that hosts it. Name the keys of `datas` and `metas` that yours reads. */
export type OnboardingTemplateProps<Datas = OnboardingStep['datas'], Metas = OnboardingStep['metas']> = {
  /** The step is the one the user sees; steps below it stay mounted. */
  isFocused: boolean;
  datas: Datas;
  metas: Metas & StepBackground;
  routes: OnboardingStep['routes'];
  closeKeyboard: () => void;
  /** The step's name in the flow; also the label of its usage events. */
  stepName: string;
};

/** A colour or the address of a picture, behind the step. */
export type StepBackground = { background?: string; backgroundType?: 'color' | 'image' };
