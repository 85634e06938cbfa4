import { put } from '@/src/core/tasks/effects';
import { latest, type Steps, watch } from '@/src/core/tasks/watch';
import { actions } from './answerPermissions';

/** Forwards the visibility form's public actions to `AnswerPermissionsHookSagas`. */
export class AnswerPermissionsSagas {
  static *start({ payload: { readers } }: ReturnType<typeof actions.start>): Steps {
    yield* put(actions.hookStart(readers));
  }

  static *updateToogle({ payload: { itemId, value } }: ReturnType<typeof actions.updateToogle>): Steps {
    yield* put(actions.hookUpdateToogle(itemId, value));
  }

  static *loop(): Steps {
    yield* watch(
      latest(actions.start, AnswerPermissionsSagas.start),
      latest(actions.updateToogle, AnswerPermissionsSagas.updateToogle),
    );
  }
}
