import { legacy_createStore, type UnknownAction } from 'redux';
import { rootReducer } from '@/src/app/store/reducer';
import type { AnyCreator, PayloadOf } from '@/src/core/slice';

/** The app's store without its tasks, for screens alone. It keeps every action that it gets in `sent`. */
export function createRecordingStore() {
  const sent: UnknownAction[] = [];
  const store = legacy_createStore((state: ReturnType<typeof rootReducer> | undefined, action: UnknownAction) => {
    sent.push(action);
    return rootReducer(state, action);
  });
  const payloadsOf = <C extends AnyCreator>(creator: C) => sent.filter(({ type }) => type === creator.type).map(({ payload }) => payload as PayloadOf<C>);
  return { store, sent, payloadsOf };
}
