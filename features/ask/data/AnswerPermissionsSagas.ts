import { put } from '@/src/core/sagas/effects';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { actions } from './answerPermissions';

/** Forwards the visibility form's public actions to `AnswerPermissionsHookSagas`. */
export class AnswerPermissionsSagas {
  static *start({ payload: { readers } }: ReturnType<typeof actions.start>): Saga {
    yield* put(actions.hookStart(readers));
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
