import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore, type UnknownAction } from 'redux';
import { rootReducer } from '@/src/app/store/reducer';
import { bundledTexts } from '@/src/core/bundledTexts';
import type { AnyCreator, PayloadOf } from '@/src/core/slice';
import * as i18nState from '@/src/state/i18nState';

/** An action that makes texts render as their translation keys, so that component tests can find them by key. */
export const showTextKeys = () =>
  i18nState.actions.keepDictionary('en', Object.fromEntries(Object.keys(bundledTexts('en')).map((key) => [key, key])));

/** The app's store without its sagas, for component tests. It records every dispatched action in `sent`. */
export function createRecordingStore() {
  const sent: UnknownAction[] = [];
  const store = legacy_createStore(
    (state: ReturnType<typeof rootReducer> | undefined, action: UnknownAction) => {
      sent.push(action);
      return rootReducer(state, action);
    },
    rootReducer(undefined, showTextKeys()),
  );
  const payloadsOf = <C extends AnyCreator>(creator: C) =>
    sent.filter(({ type }) => type === creator.type).map(({ payload }) => payload as PayloadOf<C>);
  /** For `render` and `renderHook`: provides the store. */
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  return { store, sent, payloadsOf, wrapper };
}
