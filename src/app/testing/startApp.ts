/** Starts the app without screens: the real store, sagas and GraphQL client, on a mock device. */
import * as ReactNavigation from '@react-navigation/native';
import * as React from 'react';
import * as ReactNative from 'react-native';
import type { UnknownAction } from 'redux';
import { type RunningBackend, until } from '@/backend/testing';
import { createIdentityProvider } from '@/features/auth/data/identityProvider';
import { createTestDevice, type TestDevice } from '@/platform/testing/device';
import { type RootState, slices } from '@/src/app/store/slices';
import { ROUTE_NAMES } from '@/src/core/routeNames';
import type { Navigator } from '@/src/core/NavigationService';
import type { AnyCreator, PayloadOf } from '@/src/core/slice';
import type { Saga } from '@/src/core/sagas/watch';
import './timers';

type Options = {
  backend: Pick<RunningBackend, 'environment'>;
  /** The e-mail address of the user who is already signed in. Omit it to start signed out. */
  as?: string;
  password?: string;
  device?: TestDevice;
  /** Set to false to return the app before its start-up has finished. */
  isAwaited?: boolean;
};

/** The apps that have not been stopped yet. */
const running = new Set<{ device: TestDevice; stop(): void }>();
/** The devices of the apps that `beforeAll` has started. These apps run until `afterAll`. */
let ofFile: ReadonlySet<TestDevice> | undefined;
beforeEach(() => {
  ofFile ??= new Set([...running].map(({ device }) => device));
});
afterEach(() => {
  for (const app of running) if (!ofFile?.has(app.device)) app.stop();
});
afterAll(() => {
  for (const app of running) app.stop();
});

/** Large stateless libraries that all test apps share, because reloading them for each app would take seconds. */
const shared = { react: React, 'react-native': ReactNative, '@react-navigation/native': ReactNavigation };

/** Loads a separate copy of the app's modules, so that one test can run several apps. */
function loadModules(device: TestDevice) {
  const load = () => {
    for (const [name, library] of Object.entries(shared)) jest.doMock(name, () => library);
    for (const [path, module] of Object.entries(device.modules)) jest.doMock(path, () => module);
    return {
      ...(require('@/src/app/entry/setUpApp') as typeof import('@/src/app/entry/setUpApp')),
      ...(require('@/src/app/store/store') as typeof import('@/src/app/store/store')),
      ...(require('@/src/core/NavigationService') as typeof import('@/src/core/NavigationService')),
      ...(require('@/src/services/AuthService') as typeof import('@/src/services/AuthService')),
      ...(require('@/src/services/navigation/router') as typeof import('@/src/services/navigation/router')),
      ...(require('@/features/notifications/data/PushNotificationEvent') as typeof import('@/features/notifications/data/PushNotificationEvent')),
      slices: (require('@/src/app/store/slices') as typeof import('@/src/app/store/slices')).slices,
    };
  };
  // Jest would reuse the test's own copies of mocked modules, which belong to another device.
  jest.resetModules();
  let modules!: ReturnType<typeof load>;
  jest.isolateModules(() => {
    modules = load();
  });
  return modules;
}

/** A mock navigator that ignores all actions. The test sets the focused screen with `goTo`. */
function createNavigator() {
  let focusedRoute: object | undefined;
  return {
    navigator: {
      getRootState: () => focusedRoute && { routes: [focusedRoute] },
      canGoBack: () => false,
      dispatch: () => {},
    } as unknown as Navigator,
    goTo: (name: string, params?: object) =>
      void (focusedRoute = { key: JSON.stringify([name, params]), name, params }),
  };
}

/** Action types contain a number that differs in each copy of the modules. Maps the test's types to the app's. */
function createTypeTable(ownSlices: typeof slices) {
  const typesOf = (all: object) =>
    Object.entries(all as Record<string, { actions: Record<string, AnyCreator> }>).flatMap(([, { actions }]) =>
      Object.values(actions).map(({ type }) => type),
    );
  const own = typesOf(ownSlices);
  return new Map(typesOf(slices).map((type, index) => [type, own[index]!]));
}

async function signIn(
  device: TestDevice,
  { AUTH0_DOMAIN, AUTH0_CLIENT_ID, AUTH0_REALM }: Options['backend']['environment'],
  email: string,
  password: string,
) {
  const provider = createIdentityProvider({ domain: AUTH0_DOMAIN, clientId: AUTH0_CLIENT_ID, connection: AUTH0_REALM });
  const answer = await provider.signIn(email, password);
  if (!answer.ok) throw new Error(`${email} cannot sign in: ${answer.error}`);
  await device.modules['@/platform/storage/storage'].openStorage('state').write({ 'auth.logged': 'true' });
  await device.modules['@/platform/storage/secrets'].secrets.write({
    'auth.token': JSON.stringify({ ...answer.data, expireAt: Date.now() + 3_600_000 }),
  });
}

export async function startApp({
  backend,
  as,
  password = 'Lumacrest1!',
  device = createTestDevice(),
  isAwaited = true,
}: Options) {
  if (as) await signIn(device, backend.environment, as, password);
  const modules = loadModules(device);
  const { store, persistor, router, AuthService } = modules;
  const types = createTypeTable(modules.slices);
  /** Translates the type of an action that the test dispatches (see `createTypeTable`). */
  const toOwn = (action: UnknownAction): UnknownAction => {
    const { nextAction } = (action.payload ?? {}) as { nextAction?: UnknownAction | null };
    const payload = nextAction ? { ...(action.payload as object), nextAction: toOwn(nextAction) } : action.payload;
    return { ...action, type: types.get(action.type) ?? action.type, payload };
  };

  const seen: UnknownAction[] = [];
  const dispatch = store.dispatch;
  const listener = modules.startSaga(function* () {
    const { take } = require('redux-saga/effects') as typeof import('redux-saga/effects');
    while (true) seen.push((yield take('*')) as UnknownAction);
  });
  const { task } = modules.setUpApp(backend.environment);
  const { navigator, goTo } = createNavigator();
  modules.NavigationService.setTopLevelNavigator(navigator);
  modules.NavigationService.setPaths(new Map(ROUTE_NAMES.map((name) => [name, [{ name, isAbove: false }]])));

  const app = {
    device,
    router,
    /** For checking which screen a push notification opens: `pushes.pathOf(data)` returns the link path. */
    pushes: modules.PushNotificationEvent,
    service: AuthService.getService(),
    /** Makes the sagas see this screen as the focused screen. Nothing is rendered. */
    goTo,
    dispatch: (action: UnknownAction) => void dispatch(toOwn(action)),
    read: <Args extends unknown[], R>(selector: (state: never, ...args: Args) => R, ...args: Args): R =>
      selector(store.getState() as never, ...args),
    /** The payloads of all actions of one type dispatched so far, by the test or by the app. */
    sent: <C extends AnyCreator>(creator: C) =>
      seen
        .filter(({ type }) => type === (types.get(creator.type) ?? creator.type))
        .map(({ payload }) => payload as PayloadOf<C>),

    /** Runs a saga inside the app, e.g. a service call, and returns its result. */
    run: <R>(steps: () => Saga<R>): Promise<R> => modules.startSaga(steps).toPromise(),

    /** Queries the back end directly, bypassing the app. */
    async ask<T>(query: string): Promise<T> {
      const headers = { 'content-type': 'application/json', authorization: app.service.getToken() };
      const response = await fetch(backend.environment.GRAPH, {
        method: 'POST',
        headers,
        body: JSON.stringify({ query }),
      });
      return ((await response.json()) as { data: T }).data;
    },

    /** Polls until the condition is truthy, and throws on timeout. */
    until: (isSo: (state: RootState) => unknown, timeout = 30_000) =>
      until(() => isSo(store.getState()), { timeout, interval: 5, code: String(isSo) }),

    /** Flushes the persisted state, kills the app and launches it again on the same device. */
    async restart(options: Pick<Options, 'isAwaited'> = {}) {
      await persistor.flush();
      app.stop();
      return startApp({ backend, device, ...options });
    },

    stop() {
      running.delete(app);
      // Simulates a killed app: nothing that the sagas dispatch while they are cancelled may be saved.
      persistor.stop();
      task.cancel();
      listener.cancel();
      AuthService.getService().unsubscribeAll();
      device.kill();
    },
  };

  running.add(app);
  if (isAwaited) await app.until(({ app: { appStarted }, onboarding }) => appStarted || onboarding.stepName);
  return app;
}

export type RunningApp = Awaited<ReturnType<typeof startApp>>;
