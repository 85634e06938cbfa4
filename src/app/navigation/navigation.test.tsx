import { CommonActions } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { applyMiddleware, legacy_createStore, type UnknownAction } from 'redux';
import createSagaMiddleware from 'redux-saga';
import { useState } from 'react';
import { Text } from 'react-native';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import { Page as Frame } from '@/common/components/page/Page';
import { NavigationService } from '@/src/core/NavigationService';
import type { RouteName } from '@/src/core/routeNames';
import type { RouteEntry, RouteMap, ScreenProps } from '@/src/services/navigation/featureNavigation';
import { NavigationSagas } from '@/src/services/navigation/NavigationSagas';
import { createRouter } from '@/src/services/navigation/router';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as appCache from '@/src/state/appCache';
import { actions } from '@/src/state/navigation';
import * as stats from '@/src/state/stats';
import { rootReducer } from '@/src/app/store/reducer';
import { showTextKeys } from '@/src/app/testing/recordingStore';
import { type Branch, buildNavigator, collectPaths } from './buildNavigator';
import { LocalizedNavigation } from './LocalizedNavigation';

/** Casts to `RouteName`: these tests build their own navigator with their own route names. */
const testRoute = (name: string) => name as RouteName;

// Fake timers, because the tests check the resulting route and not the transition animation.
jest.useFakeTimers();

const Page = ({ route }: ScreenProps) => <Text>{`${route.name} ${JSON.stringify(route.params ?? {})}`}</Text>;
const page = { screen: Page };
const Focus = () => <Text>{useIsScreenFocused() ? 'in front' : 'covered'}</Text>;
const Framed = () => <Frame />;
/** Stands in for a screen that closes itself when its save request finishes. Here a press on its text closes it. */
const Saving = ({ route }: ScreenProps) => (
  <Text onPress={useRouter().goBack}>{`answer ${String(route.params?.id)}`}</Text>
);
const Choice = () => {
  const [isChosen, setChosen] = useState(false);
  return <Text onPress={() => setChosen(true)}>{isChosen ? 'chosen' : 'nothing chosen'}</Text>;
};
const Broken = () => {
  throw new Error('no data');
};

/** A stack whose routes exist only in this test. */
const stackOf = (routes: Readonly<Record<string, RouteEntry>>) => ({ stack: routes as RouteMap });

const tree: Branch = {
  navigator: 'switch',
  routes: {
    loading: page,
    welcome: stackOf({ step: page, more: page }),
    app: {
      navigator: 'stack',
      routes: {
        tabs: {
          navigator: 'tabs',
          routes: {
            first: stackOf({ home: page, article: page, focus: { screen: Focus } }),
            chats: stackOf({ chat: page, room: page }),
          },
        },
        person: page,
        lessonStack: stackOf({ lesson: page, result: page }),
        empty: stackOf({}),
        broken: { screen: Broken },
        framed: { screen: Framed },
        saving: { screen: Saving },
        choice: { screen: Choice, subject: 'id' },
        formStack: stackOf({ form: { screen: Saving } }),
      },
    },
  },
};

async function start() {
  const router = createRouter();
  router.init('app://');
  router.addRoute('room', 'chat/room/:id', ({ id }) => actions.navigate(testRoute('room'), { id }));
  router.addRoute('home', 'home', () => actions.navigate(testRoute('home')));
  const runner = createSagaMiddleware();
  const store = legacy_createStore(rootReducer, applyMiddleware(runner));
  store.dispatch(showTextKeys());
  const dispatched = jest.spyOn(store, 'dispatch');
  runner.run(NavigationSagas.loop);
  NavigationService.setPaths(collectPaths(tree));
  const Root = buildNavigator(tree);
  const send = (...list: UnknownAction[]) => act(async () => list.forEach((action) => void store.dispatch(action)));
  const mounting = render(
    <Provider store={store}>
      <LocalizedNavigation
        navigationRoot={Root}
        navigationRef={(navigator) => NavigationService.setTopLevelNavigator(navigator)}
        router={router}
      />
    </Provider>,
  );
  await mounting;
  return {
    send,
    router,
    startPage: () => appCache.selectors.keyValue(store.getState(), appCache.START_PAGE_KEY),
    pageViews: () => dispatched.mock.calls.filter(([action]) => stats.actions.trackPage.match(action)).length,
  };
}

const shown = () => {
  const route = NavigationService.getCurrentRoute();
  return route && `${route.name} ${JSON.stringify(route.params ?? {})}`;
};

test('navigates to a nested screen by name, and goes back to the screen below it', async () => {
  const { send } = await start();
  expect(shown()).toBe('loading {}');

  await send(actions.navigate(testRoute('room'), { id: '7' }));
  expect(shown()).toBe('room {"id":"7"}');
  expect(screen.getByText('room {"id":"7"}')).toBeTruthy();

  await send(actions.goBack());
  expect(shown()).toBe('chat {}');

  await send(actions.navigate(testRoute('result')));
  expect(shown()).toBe('result {}');
  await send(actions.goBack());
  expect(shown()).toBe('chat {}');
});

test('a stack passes its params to its first screen, and keeps its state when shown again', async () => {
  const { send } = await start();
  await send(actions.navigate(testRoute('lessonStack'), { id: 3 }));
  expect(shown()).toBe('lesson {"id":3}');

  await send(actions.navigate(testRoute('chats'), { from: 'home' }));
  expect(shown()).toBe('chat {"from":"home"}');
  await send(
    actions.navigate(testRoute('room'), { id: '7' }),
    actions.navigate(testRoute('home')),
    actions.navigate(testRoute('chats'), { from: 'home' }),
  );
  expect(shown()).toBe('room {"id":"7"}');
});

test('a screen knows that it is covered when its tab changes and another screen covers the tabs at once', async () => {
  const { send } = await start();
  await send(actions.navigate(testRoute('focus')));
  expect(screen.getByText('in front')).toBeTruthy();
  await send(actions.navigate(testRoute('chat')), actions.navigate(testRoute('person')));
  expect(screen.getByText('covered', { includeHiddenElements: true })).toBeTruthy();
});

test('navigate returns to an open screen, while push opens a second instance', async () => {
  const { send } = await start();
  await send(actions.navigate(testRoute('person'), { id: 1 }));
  await send(actions.push(testRoute('person'), { id: 2 }));
  expect(shown()).toBe('person {"id":2}');
  await send(actions.goBack());
  expect(shown()).toBe('person {"id":1}');

  await send(actions.navigate(testRoute('lesson')), actions.navigate(testRoute('home')));
  expect(shown()).toBe('home {}');
  await send(actions.navigate(testRoute('person')));
  await send(actions.goBack());
  expect(shown()).toBe('home {}');
});

test('an open screen starts afresh when it is opened for another subject', async () => {
  const { send } = await start();
  await send(actions.navigate(testRoute('choice'), { id: 1 }));
  await fireEvent.press(screen.getByText('nothing chosen'));
  await send(actions.navigate(testRoute('person')), actions.navigate(testRoute('choice'), { id: 1 }));
  expect(screen.getByText('chosen')).toBeTruthy();
  await send(actions.navigate(testRoute('person')), actions.navigate(testRoute('choice'), { id: 2 }));
  expect(screen.getByText('nothing chosen')).toBeTruthy();
});

test('runs navigation actions in dispatch order', async () => {
  const { send } = await start();
  await send(actions.navigate(testRoute('home')));
  await send(
    actions.navigateList([
      { type: 'NAVIGATE', payload: { name: 'chat' } },
      { type: 'NAVIGATE', payload: { name: 'room', params: { id: '1' } } },
    ]),
  );
  expect(shown()).toBe('room {"id":"1"}');
  await send(actions.goBack());
  expect(shown()).toBe('chat {}');
});

test('when the app is launched with a tab and a screen above it, going back from the screen leads to the tab', async () => {
  const { send } = await start();
  const list = ['chat', 'person'].map((name) => ({ type: 'NAVIGATE', payload: { name } }));
  await send(actions.navigateList(list));
  expect(shown()).toBe('person {}');
  await send(actions.goBack());
  expect(shown()).toBe('chat {}');
});

test('a screen opened at launch has a working back button', async () => {
  const { send } = await start();
  await send(actions.navigate(testRoute('framed')));
  await fireEvent.press(screen.getByLabelText('go_back'));
  expect(shown()).toBe('home {}');
});

test('when a screen closes itself, the screens on top of it stay open', async () => {
  const { send } = await start();
  // Calls `onPress` directly, because the testing library cannot press a screen that is below another in the stack.
  const closing = (id: number) =>
    screen.getByText(`answer ${id}`, { includeHiddenElements: true }).props.onPress as () => void;
  await send(actions.navigate(testRoute('home')));
  await send(actions.navigate(testRoute('saving'), { id: 1 }));
  await send(
    actions.push(testRoute('saving'), { id: 2 }),
    actions.navigate(testRoute('form'), { id: 3 }),
    actions.navigate(testRoute('person')),
  );
  await act(async () => [closing(2)(), closing(3)()]);
  expect(shown()).toBe('person {}');
  await send(actions.goBack());
  expect(shown()).toBe('saving {"id":1}');

  const press = closing(1);
  await act(async () => [press(), press()]);
  expect(shown()).toBe('home {}');
});

test('replace remounts the screen, and reset clears the back stack', async () => {
  const { send } = await start();
  await send(actions.navigate(testRoute('lesson'), { id: 1 }));
  const before = NavigationService.getCurrentRoute()?.key;
  await send(
    actions.navigate(testRoute('lessonStack'), {}, { type: 'REPLACE', payload: { name: 'lesson', params: { id: 2 } } }),
  );
  expect(shown()).toBe('lesson {"id":2}');
  expect(NavigationService.getCurrentRoute()?.key).not.toBe(before);

  await send(actions.reset({ routes: [{ name: testRoute('step'), params: { stepName: 'a' } }] }));
  expect(shown()).toBe('step {"stepName":"a"}');
  await send(actions.push(testRoute('step'), { stepName: 'b' }));
  await send(actions.reset({ routes: [{ name: testRoute('step'), params: { stepName: 'c' } }] }));
  expect(shown()).toBe('step {"stepName":"c"}');
  expect(NavigationService.getNavigator()?.canGoBack()).toBe(false);
});

test('the next launch starts on the last shown screen if that screen has a deep link', async () => {
  const { send, router, startPage } = await start();
  await send(actions.navigate(testRoute('room'), { id: 'a/b' }));
  expect(startPage()).toBe('//chat/room/a%2Fb');
  expect(router.execute(startPage() as string)?.payload).toMatchObject({ params: { id: 'a/b' } });
  // Deep links match case-insensitively, because the back end capitalizes parts of their paths.
  expect(router.execute('//Chat/Room/A')?.payload).toMatchObject({ params: { id: 'A' } });

  await send(actions.push(testRoute('room'), { id: 'other' }));
  expect(startPage()).toBe('//chat/room/other');
  await send(actions.goBack());
  expect(startPage()).toBe('//chat/room/a%2Fb');

  await send(actions.navigate(testRoute('person')));
  expect(startPage()).toBeUndefined();
});

test('a new conversation that gets its id is saved for the next launch, but is not a second page view', async () => {
  const { send, startPage, pageViews } = await start();
  await send(actions.navigate(testRoute('room')));
  expect(pageViews()).toBe(1);
  await act(async () => NavigationService.getNavigator()!.dispatch(CommonActions.setParams({ id: 'new' })));
  expect(startPage()).toBe('//chat/room/new');
  expect(pageViews()).toBe(1);
  await send(actions.push(testRoute('room'), { id: 'other' }));
  expect(pageViews()).toBe(2);
});

test('a screen that crashes is replaced by an error view with a back button', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const { send } = await start();
  await send(actions.navigate(testRoute('home')));
  await send(actions.navigate(testRoute('broken')));
  await fireEvent.press(screen.getByLabelText('go_back'));
  expect(shown()).toBe('home {}');
});
