import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { applyMiddleware, legacy_createStore, type UnknownAction } from 'redux';
import createSagaMiddleware from 'redux-saga';
import { TemplateProvider } from '@/common/components/templates';
import { buildTheme } from '@/common/components/theme/theme';
import { actions, selectors } from '@/features/calendar/data/objectCore';
import { ObjectCoreSagas } from '@/features/calendar/data/ObjectCoreSagas';
import { pageOf, type StepsByName } from '@/features/calendar/data/objectSteps';
import { calendar } from '@/features/calendar/navigation';
import type { ObjectCoreStepProps } from '@/features/calendar/pages/ObjectCorePagesScreen';
import { rootReducer } from '@/src/app/store/reducer';
import { showTextKeys } from '@/src/app/testing/recordingStore';
import { NavigationService } from '@/src/core/NavigationService';
import type { AppNavigationConfig } from '@/src/services/navigation/featureNavigation';
import { NavigationSagas } from '@/src/services/navigation/NavigationSagas';
import { createRouter } from '@/src/services/navigation/router';
import * as navigation from '@/src/state/navigation';
import { type Branch, buildNavigator, collectPaths } from './buildNavigator';
import { LocalizedNavigation } from './LocalizedNavigation';

jest.useFakeTimers();

const STEPS: StepsByName = {
  kind: {
    template: 'Step',
    label: 'one',
    page: 'objectCore_create_back_only',
    title: 'Kind',
    routes: { next: 'place' },
  },
  place: {
    template: 'Step',
    label: 'two',
    page: 'objectCore_create_with_filter',
    title: 'Place',
    routes: { next: 'check' },
  },
  check: { template: 'Step', label: 'three', page: 'objectCore_create_cta_header' },
};
const Step = ({ label, ocId, goNext }: ObjectCoreStepProps & { label: string }) => (
  <Text onPress={() => goNext('next')}>{`${label} of ${ocId}`}</Text>
);

const CreateEventTemplate = ({ goNext }: ObjectCoreStepProps) => (
  <Text onPress={() => goNext('next')}>the app’s own form</Text>
);

/** Opens the first step of a wizard for creating an event, on top of a home screen. */
async function startFlow(steps = STEPS) {
  buildTheme();
  const pages = calendar.appStack!({ blackList: { calendar: true } } as AppNavigationConfig);
  const tree: Branch = { navigator: 'stack', routes: { home: { screen: () => null }, ...pages } };
  const runner = createSagaMiddleware();
  const store = legacy_createStore(rootReducer, applyMiddleware(runner));
  runner.run(NavigationSagas.loop);
  runner.run(ObjectCoreSagas.loop);
  store.dispatch(showTextKeys());
  NavigationService.setPaths(collectPaths(tree));
  await render(
    <Provider store={store}>
      <TemplateProvider value={{ objectCore_Event_create: { Step, CreateEventTemplate } }}>
        <LocalizedNavigation
          navigationRoot={buildNavigator(tree)}
          navigationRef={NavigationService.setTopLevelNavigator}
          router={createRouter()}
        />
      </TemplateProvider>
    </Provider>,
  );
  const send = (...list: UnknownAction[]) => act(async () => list.forEach((action) => void store.dispatch(action)));
  const firstPage = pageOf('kind', steps.kind!, { notion: 'Event', mockType: 'create', ocId: '7' });
  await send(
    actions.loadMockSuccess('Event', 'create', steps),
    actions.setStepName('kind'),
    navigation.actions.navigate(...firstPage),
  );
  return {
    send,
    place: () => [NavigationService.getCurrentRoute()?.name, selectors.stepNameHistory(store.getState())],
  };
}
const goOn = async (label: string) => fireEvent.press(await screen.findByText(`${label} of 7`));

test('a wizard shows the steps that the back end defines, each with its own header, and closes after the last step', async () => {
  const { place } = await startFlow();
  await goOn('one');
  expect(place()).toEqual(['objectCore_create_with_filter', ['kind', 'place']]);
  expect(await screen.findByRole('header', { name: 'location_filter' })).toBeTruthy();
  await goOn('two');
  expect(place()).toEqual(['objectCore_create_cta_header', ['kind', 'place', 'check']]);
  expect(screen.getByRole('button', { name: 'save' })).toBeTruthy();
  await goOn('three');
  expect(place()).toEqual(['home', []]);
});

test('in a multi-step wizard, both the system and the header back button return to the previous step', async () => {
  const { send, place } = await startFlow();
  await goOn('one');
  await goOn('two');
  // Simulates the system back button.
  await send(navigation.actions.goBack());
  expect(place()).toEqual(['objectCore_create_with_filter', ['kind', 'place']]);

  await fireEvent.press(screen.getByRole('button', { name: 'go_back, Place' }));
  expect(place()).toEqual(['objectCore_create_back_only', ['kind']]);
});

test("the app's own form replaces an unknown first step, and an unknown later step has a back button", async () => {
  const { place } = await startFlow({
    kind: { template: 'Newer', routes: { next: 'place' } },
    place: { template: 'Newer' },
  });
  await fireEvent.press(await screen.findByText('the app’s own form'));
  await fireEvent.press(await screen.findByRole('button', { name: 'go_back' }));
  expect(place()).toEqual(['objectCore_create_no_header', ['kind']]);
});
