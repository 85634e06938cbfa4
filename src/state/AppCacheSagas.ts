import { put } from '@/src/core/tasks/effects';
import { every, type Steps, watch } from '@/src/core/tasks/watch';
import * as app from './app';
import * as appCache from './appCache';

/** The values kept under a key end with the rest of the user's stored content. A logout empties the slice by itself. */
export class AppCacheSagas {
  static *clear(): Steps {
    yield* put(appCache.actions.clearAll());
  }

  static *loop(): Steps {
    yield* watch(every(app.actions.clearPersist, AppCacheSagas.clear));
  }
}
