import { act, render, userEvent } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import type { UnknownAction } from 'redux';
import * as onboarding from '@/features/auth/data/onboarding';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { createRecordingStore } from './recordingStore';

// oxlint-disable-next-line typescript/no-explicit-any -- each step names the keys that it reads
type Step = ComponentType<OnboardingTemplateProps<any, any>>;
type Options = Partial<OnboardingTemplateProps> & {
  /** Actions to dispatch before the step renders. */
  before?: readonly UnknownAction[];
};

/** Renders an onboarding template as the flow's current step, and records the actions that it dispatches. */
export async function showStep(Template: Step, { before = [], ...given }: Options = {}) {
  const { store, payloadsOf } = createRecordingStore();
  for (const action of [onboarding.actions.setStepName('step'), ...before]) store.dispatch(action);
  const props = {
    isFocused: true,
    datas: {},
    metas: {},
    routes: {},
    closeKeyboard: () => {},
    stepName: 'step',
    ...given,
  };
  const element = (changed: Partial<OnboardingTemplateProps> = {}) => (
    <Provider store={store}>
      <Template {...props} {...changed} />
    </Provider>
  );
  const view = await render(element());

  return {
    user: userEvent.setup(),
    happen: (action: UnknownAction) => act(async () => void store.dispatch(action)),
    change: (changed: Partial<OnboardingTemplateProps>) => view.rerender(element(changed)),
    payloadsOf,
  };
}
