import * as meProfile from '@/features/people/data/meProfile';
import { fail } from '@/src/core/callResult';
import { put, select } from '@/src/core/tasks/effects';
import { withRequest } from '@/src/core/tasks/requests';
import { latest, type Steps, watch } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import { actions, loadDraftRequest } from './degreesDraftRef';
import { LESSON_DRAFT } from './degreesDraftRef.graphql';
import { toLesson } from './toLesson';

type Request = ReturnType<typeof actions.requestLoadLesson>;

/** The language in which every lesson is written first. */
const FIRST_LANGUAGE = 2;

type Version = { lang: string; langId: number };

/** The language that was asked for, or else the user's own; where there is none of it, the first that was written. */
export function chooseVersion<V extends Version>(versions: readonly V[], lang: string | null | undefined, ownLangId: unknown): V | undefined {
  const wanted = lang ? versions.find((version) => version.lang === lang) : versions.find(({ langId }) => String(langId) === String(ownLangId));
  return wanted ?? versions.find(({ langId }) => langId === FIRST_LANGUAGE) ?? versions[0];
}

/** Opens lessons that are not published yet. */
export class DegreesDraftRefSagas {
  static loadLesson = withRequest<Request>(
    ({ payload }) => loadDraftRequest(payload.lessonId),
    {},
    function* ({ payload: { lessonId, lang } }) {
      yield* put(actions.destroyPages());
      const id = Number(lessonId);
      if (!Number.isInteger(id)) return fail('lesson not found');
      const result = yield* AuthService.getService().query(LESSON_DRAFT, { lessonIds: [id] });
      if (!result.ok) return result;
      const { langId } = yield* select(meProfile.selectors.profile);
      const version = chooseVersion(result.data.admin.lessons[0]?.versions ?? [], lang, langId);
      if (!version) return fail('lesson not found');
      yield* put(actions.loadLessonSuccess(toLesson(version)));
      return result;
    },
  );

  static *loop(): Steps {
    yield* watch(latest(actions.requestLoadLesson, DegreesDraftRefSagas.loadLesson));
  }
}
