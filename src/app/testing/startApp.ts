/**
 * Starts the real app without its screens: store, tasks and service, on a phone that the test holds and against a
 * running back end. Every app has modules of its own, so that a test can hold two. They end with the test.
 */
import * as ReactNavigation from '@react-navigation/native';
import * as React from 'react';
import * as ReactNative from 'react-native';
import type { UnknownAction } from 'redux';
import type { RunningBackend } from '@/backend/testing';
import { createIdentityProvider } from '@/features/auth/data/identityProvider';
import { createTestDevice, type TestDevice } from '@/platform/testing/device';
import { type RootState, slices } from '@/src/app/store/slices';
import type { Navigator } from '@/src/core/NavigationService';
import type { AnyCreator, PayloadOf } from '@/src/core/slice';
import type { Saga } from '@/src/core/sagas/watch';
import { startTimer } from './timers';

type Options = {
  backend: Pick<RunningBackend, 'environment'>;
  /** Who is signed in on the phone already; nobody without a value. */
  as?: string;
  password?: string;
  device?: TestDevice;
  /** Set to false to be handed the app while it is still starting. */
  isAwaited?: boolean;
};

/** Those that nobody has stopped yet. */
const running = new Set<{ device: TestDevice; stop(): void }>();
/** What is there before the first test belongs to all of the file. */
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

/** Big libraries without a state of their own; loading them again for every app would take seconds. */
const shared = { react: React, 'react-native': ReactNative, '@react-navigation/native': ReactNavigation };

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
  let modules!: ReturnType<typeof load>;
  jest.isolateModules(() => {
    modules = load();
  });
  return modules;
}

/** In place of the screens: takes every command and leads nowhere. Which screen is in front the test says. */
function createNavigator() {
  let inFront: object | undefined;
  return {
    navigator: {
      getRootState: () => inFront && { routes: [inFront] },
      canGoBack: () => false,
      dispatch: () => {},
    } as unknown as Navigator,
    goTo: (name: string, params?: object) => void (inFront = { key: JSON.stringify([name, params]), name, params }),
  };
}

/** Actions of the test's own modules have other types than the same actions of the app's. */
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
  /** An action may carry another one, to be sent later. */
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

  const app = {
    device,
    router,
    /** Where opened pushes lead. */
    pushes: modules.PushNotificationEvent,
    service: AuthService.getService(),
    /** The user is on this screen now; on none that tasks know as long as nobody says so. */
    goTo,
    dispatch: (action: UnknownAction) => void dispatch(toOwn(action)),
    read: <Args extends unknown[], R>(selector: (state: never, ...args: Args) => R, ...args: Args): R =>
      selector(store.getState() as never, ...args),
    /** The payloads of all actions of one kind that were sent so far, by whomever. */
    sent: <C extends AnyCreator>(creator: C) =>
      seen
        .filter(({ type }) => type === (types.get(creator.type) ?? creator.type))
        .map(({ payload }) => payload as PayloadOf<C>),

    /** Runs steps as a task of the app does, for example a call of the service, and gives their result. */
    run: <R>(steps: () => Saga<R>): Promise<R> => modules.startSaga(steps).toPromise(),

    /** Asks the back end itself, past the app. */
    async ask<T>(query: string): Promise<T> {
      const headers = { 'content-type': 'application/json', authorization: app.service.getToken() };
      const response = await fetch(backend.environment.GRAPH, {
        method: 'POST',
        headers,
        body: JSON.stringify({ query }),
      });
      return ((await response.json()) as { data: T }).data;
    },

    /** Waits until the state, or anything else that the test looks at, is as it should be. */
    async until(isSo: (state: RootState) => unknown, patience = 30_000) {
      const end = Date.now() + patience;
      while (!isSo(store.getState())) {
        if (Date.now() > end) throw new Error(`waited in vain for ${String(isSo)}`);
        await new Promise((done) => startTimer(done, 5));
      }
    },

    /** The phone goes to the background, kills the app, and the user opens it again. */
    async restart(options: Pick<Options, 'isAwaited'> = {}) {
      await persistor.flush();
      app.stop();
      return startApp({ backend, device, ...options });
    },

    stop() {
      running.delete(app);
      // An app that is killed writes nothing more about what it was doing.
      persistor.stop();
      task.cancel();
      listener.cancel();
      AuthService.getService().unsubscribeAll();
      device.kill();
    },
  };

  running.add(app);
  if (isAwaited)
    await app.until(
      ({ app: { appStarted, startTrouble }, onboarding }) => appStarted || startTrouble || onboarding.stepName,
    );
  return app;
}

export type RunningApp = Awaited<ReturnType<typeof startApp>>;
