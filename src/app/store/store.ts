import { applyMiddleware, legacy_createStore, type Middleware, type StoreEnhancer, type UnknownAction } from 'redux';
import createSagaMiddleware from 'redux-saga';
import { secrets } from '@/platform/storage/secrets';
import { openStorage } from '@/platform/storage/storage';
import { environment } from '@/src/core/environment';
import { persist } from './persistence';
import { rootReducer } from './reducer';
import type { RootState } from './slices';
import { withKeptFiles } from './withKeptFiles';

type FunctionAction = (dispatch: (action: UnknownAction) => void, getState: () => RootState) => unknown;

/** A minimal thunk middleware: a function action is called instead of reduced. */
const functionActions: Middleware = (store) => (next) => (action) =>
  typeof action === 'function'
    ? (action as FunctionAction)(store.dispatch, store.getState as () => RootState)
    : next(action);

/** Notifies subscribers only if the state has changed. All selectors would otherwise run after every action. */
const notifyOnlyOnChange: StoreEnhancer = (create) => (reducer, initialState) => {
  const inner = create(reducer, initialState);
  const subscribe: typeof inner.subscribe = (listener) => {
    let known = inner.getState();
    return inner.subscribe(() => {
      if (inner.getState() === known) return;
      known = inner.getState();
      listener();
    });
  };
  return { ...inner, subscribe };
};

const runner = createSagaMiddleware();

export const store = legacy_createStore(rootReducer, (create) =>
  applyMiddleware(runner, functionActions)(notifyOnlyOnChange(create)),
);

/** Rehydrates and persists the store. */
export const persistor = persist(store, {
  storage: withKeptFiles(openStorage('state')),
  secrets,
  version: () => environment.PERSIST_VERSION ?? 0,
});

export const startSaga = runner.run;

/** True after the app's set-up, which must not run again when the root component remounts. */
export const run = { hasBegun: false };
