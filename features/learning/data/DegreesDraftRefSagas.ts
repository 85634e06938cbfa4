import * as meProfile from '@/features/people/data/meProfile';
import { fail, NOT_FOUND } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { chooseVersion } from './chooseVersion';
import { actions, loadDraftRequest } from './degreesDraftRef';
import { LESSON_DRAFT } from './degreesDraftRef.graphql';
import { toLesson } from './toLesson';

type Request = ReturnType<typeof actions.requestLoadLesson>;

/** Loads unpublished lessons. */
export class DegreesDraftRefSagas {
  static loadLesson = withRequest<Request>(
    ({ payload }) => loadDraftRequest(payload.lessonId),
    {},
    function* ({ payload: { lessonId, lang } }) {
      yield* put(actions.destroyPages());
      const id = Number(lessonId);
      if (!Number.isInteger(id)) return fail(NOT_FOUND);
      const result = yield* AuthService.getService().query(LESSON_DRAFT, { lessonIds: [id] });
      if (!result.ok) return result;
      const { langId } = yield* select(meProfile.selectors.profile);
      const version = chooseVersion(result.data.admin.lessons[0]?.versions ?? [], lang, langId);
      if (!version) return fail(NOT_FOUND);
      yield* put(actions.loadLessonSuccess(toLesson(version)));
      return result;
    },
  );

  static *loop(): Saga {
    yield* watch(latest(actions.requestLoadLesson, DegreesDraftRefSagas.loadLesson));
  }
}
