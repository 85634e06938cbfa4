import { keptFiles } from '@/platform/storage/keptFiles';
import { fields } from '@/src/app/store/storedFields';
import { call, select } from '@/src/core/sagas/effects';
import { every, latest, type Saga, watch } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';

/** Deletes the kept files that no unsent user input refers to any more, e.g. the photo of a deleted draft. */
function* removeUnusedFiles(): Saga {
  const state = yield* select((root: Readonly<Record<string, Readonly<Record<string, unknown>>>>) => root);
  const needed = JSON.stringify(
    fields.filter(({ isUserInput }) => isUserInput).map(({ slice, field }) => state[slice]![field]),
  );
  yield* call(keptFiles.sweep, (fileUri) => needed.includes(fileUri));
}

/** Manages the files that wait for an upload, for all features. */
export function* watchUnsentFiles(): Saga {
  yield* watch(
    latest(app.actions.startApp, removeUnusedFiles),
    every(app.actions.logout, () => keptFiles.clear()),
  );
}
