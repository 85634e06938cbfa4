import { put } from '@/src/core/sagas/effects';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { actions } from './answerPermissions';

/** Forwards the actions of the "who may read this answer" form to `AnswerPermissionsHookSagas`, which handles them. */
export class AnswerPermissionsSagas {
  static *start(): Saga {
    yield* put(actions.hookStart());
  }

  static *updateToogle({ payload: { itemId, value } }: ReturnType<typeof actions.updateToogle>): Saga {
    yield* put(actions.hookUpdateToogle(itemId, value));
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.start, AnswerPermissionsSagas.start),
      latest(actions.updateToogle, AnswerPermissionsSagas.updateToogle),
    );
  }
}
