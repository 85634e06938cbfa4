import { keptFiles } from '@/platform/storage/keptFiles';
import * as me from '@/features/people/data/me';
import { returnLeftBehind } from '@/src/app/store/leftBehind';
import type { RootState } from '@/src/app/store/slices';
import { persistor } from '@/src/app/store/store';
import { fields } from '@/src/app/store/storedFields';
import { call, put, select } from '@/src/core/sagas/effects';
import { parseJson } from '@/src/core/parseJson';
import { every, latest, type Saga, watch } from '@/src/core/sagas/watch';
import { restored } from '@/src/core/signals';
import * as app from '@/src/state/app';
import * as outbox from '@/src/state/outbox';

/** Deletes the kept files that no unsent user input refers to any more, e.g. the photo of a deleted draft. */
function* removeUnusedFiles(): Saga {
  const state = yield* select((root: Readonly<Record<string, Readonly<Record<string, unknown>>>>) => root);
  const needed = JSON.stringify(
    fields.filter(({ isUserInput }) => isUserInput).map(({ slice, field }) => state[slice]![field]),
  );
  yield* call(keptFiles.sweep, (fileUri) => needed.includes(fileUri));
}

/** Deletes the user's files at a logout, unless the user may get them back at the next sign-in. */
function* removeFiles(): Saga {
  if ((yield* select(outbox.selectors.leftBehind)) === null) yield* call(keptFiles.clear);
}

/** After a sign-in: returns to the user what they had not sent when their session ended, or deletes another user's. */
export function* returnInput(): Saga {
  const userId = yield* select(me.selectors.userId);
  if (userId === null || (yield* select(outbox.selectors.leftBehind)) === null) return;
  const stored = yield* call(persistor.readStored);
  // Null if another browser tab was faster. The storage then has what this user has entered there.
  const owner = parseJson<string | null>(stored['outbox.leftBehind'], null);
  const isOwn = owner === null || owner === userId;
  if (!isOwn) {
    yield* call(persistor.deleteInput);
    yield* call(keptFiles.clear);
  }
  yield* put(restored(yield* select((state: RootState) => returnLeftBehind(state, isOwn ? stored : {}))));
}

/** Manages what the user has not sent yet, and the files that wait for an upload, for all features. */
export function* watchUnsentFiles(): Saga {
  yield* watch(
    latest(app.actions.startApp, removeUnusedFiles),
    every(app.actions.logout, removeFiles),
    every(me.actions.loadUserIdSuccess, returnInput),
  );
}
