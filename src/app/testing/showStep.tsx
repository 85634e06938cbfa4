import { act, render, userEvent } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import type { UnknownAction } from 'redux';
import * as onboarding from '@/features/auth/data/onboarding';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { createRecordingStore } from './recordingStore';

// oxlint-disable-next-line typescript/no-explicit-any -- each step names the keys that it reads
type Step = ComponentType<OnboardingTemplateProps<any, any>>;
type Options = Partial<OnboardingTemplateProps> & {
  /** What has happened before the step is shown. */
  before?: readonly UnknownAction[];
};

const metrics = { frame: { x: 0, y: 0, width: 414, height: 896 }, insets: { top: 0, left: 0, right: 0, bottom: 0 } };

/** Shows an onboarding step alone, as the one that the flow stands on, and records what it asks for. */
export async function showStep(Template: Step, { before = [], ...given }: Options = {}) {
  const { store, payloadsOf } = createRecordingStore();
  for (const action of [onboarding.actions.setStepName('step'), ...before]) store.dispatch(action);
  const props = { isFocused: true, datas: {}, metas: {}, routes: {}, closeKeyboard: () => {}, stepName: 'step', ...given };
  const draw = (changed: Partial<OnboardingTemplateProps> = {}) => (
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={metrics}>
        <Template {...props} {...changed} />
      </SafeAreaProvider>
    </Provider>
  );
  const view = await render(draw());

  return {
    user: userEvent.setup(),
    happen: (action: UnknownAction) => act(async () => void store.dispatch(action)),
    change: (changed: Partial<OnboardingTemplateProps>) => view.rerender(draw(changed)),
    payloadsOf,
  };
}
