import * as document from '@/features/content/data/document';
import * as me from '@/features/people/data/me';
import * as meTags from '@/features/people/data/meTags';
import { fail, NOT_FOUND } from '@/src/core/callResult';
import { call, delay, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latest, latestBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { cacheImagesOffline } from '@/src/services/cacheImagesOffline';
import { receivedLength } from '@/src/services/normalizeResponse';
import * as app from '@/src/state/app';
import * as i18nState from '@/src/state/i18nState';
import type { Degree, Lesson } from './catalogue';
import {
  actions,
  createSelectorDegreeIdFromLessonId,
  LOAD_DEGREES,
  loadDegreeRequest,
  loadLessonRequest,
  loadProgramsRequest,
  loadProgressRequest,
  selectors,
} from './degreesRef';
import {
  DEGREES_REF,
  DEGREES_REF_BY_ID,
  GET_LESSONS,
  GET_TAGS,
  LEARNING_PROGRESS,
  LESSON,
  LOAD_LESSON_BY_DEGREE,
  PAGES_REF,
  PROGRAMS_REF,
} from './degreesRef.graphql';
import { mayChangeMarket } from './markets';
import { toLesson } from './toLesson';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

const LESSONS_PER_PAGE = 50;

const selectDegreeId = createSelectorDegreeIdFromLessonId();

const byDegree = (degrees: readonly Omit<Degree, 'sortIndex'>[]) =>
  Object.fromEntries(degrees.map((degree, sortIndex) => [degree.degreeId, { ...degree, sortIndex }]));

/** Loads the learning catalogue and lessons. */
export class DegreesRefSagas {
  /** Opens a lesson: shows the cached copy, if any, while the current version loads. */
  static loadLesson = withRequest<Request<'requestLoadLesson'>>(
    ({ payload }) => loadLessonRequest(payload.lessonId),
    {},
    function* ({ payload: { lessonId, isBoGranted } }) {
      const open = yield* select(selectors.lesson);
      if (open.lessonId === lessonId && open.lang === (yield* select(i18nState.selectors.lang))) {
        yield* put(document.actions.requestReadDocument(lessonId, open.langId));
        // The lesson is already loaded. Store it again to update which pages are marked as read.
        yield* put(actions.loadLessonSuccess(open));
        return undefined;
      }
      yield* put(actions.destroyPages());
      const cached = yield* select(selectors.keptLesson, lessonId);
      if (cached) yield* DegreesRefSagas.openCachedLesson(cached);

      const result = yield* AuthService.getService().query(LESSON, { lessonIds: [lessonId], skipGrants: isBoGranted });
      if (!result.ok) return result;
      const [lesson] = result.data.lessons;
      if (lesson) {
        yield* DegreesRefSagas.openLesson(toLesson(lesson));
        return result;
      }
      yield* put(actions.lessonNotFound(lessonId));
      return fail(NOT_FOUND);
    },
  );

  static *markPage({ payload: { docId, pageId } }: ReturnType<typeof document.actions.requestReadPage>): Saga {
    yield* put(actions.pageRead(docId, pageId));
  }

  /** Opens a lesson from the offline cache. Its cached likes and bookmark are ignored, because they may be stale. */
  private static *openCachedLesson(lesson: Lesson): Saga {
    yield* put(document.actions.addDocument({ docId: lesson.lessonId, langId: lesson.langId }));
    yield* put(actions.loadLessonSuccess(lesson));
  }

  private static *openLesson(lesson: Lesson): Saga {
    yield* put(document.actions.addDocument({ ...lesson, docId: lesson.lessonId }));
    yield* put(actions.loadLessonSuccess(lesson));
  }

  static loadDegrees = withRequest<Request<'requestLoadDegrees'>>(
    LOAD_DEGREES,
    {},
    function* ({ payload: { tagIds, isBoGranted } }) {
      const result = yield* AuthService.getService().query(DEGREES_REF, {
        tagIds: tagIds.map(String),
        skipGrants: isBoGranted,
      });
      yield* put(result.ok ? actions.loadDegreesSuccess(byDegree(result.data.degrees)) : actions.loadDegreesFail());
      return result;
    },
  );

  static loadDegree = withRequest<Request<'requestLoadDegree'>>(
    ({ payload }) => loadDegreeRequest(payload.degreeId),
    {},
    function* ({ payload: { degreeId } }) {
      const result = yield* AuthService.getService().query(DEGREES_REF_BY_ID, { degreeId });
      if (!result.ok) return result;
      yield* put(actions.loadDegreesSuccess(byDegree(result.data.degrees), true));
      return result.data.degrees.length > 0 ? result : fail(NOT_FOUND);
    },
  );

  static loadPrograms = withRequest<Request<'requestLoadPrograms'>>(
    ({ payload: { degreeId, requestName } }) => requestName ?? loadProgramsRequest(degreeId),
    {},
    function* ({ payload: { degreeId, isBoGranted } }) {
      const result = yield* AuthService.getService().query(PROGRAMS_REF, { degreeId, skipGrants: isBoGranted });
      if (!result.ok) return result;
      const [degree] = result.data.degrees;
      if (!degree) return fail(NOT_FOUND);
      const programs = degree.programs.map((program, sortIndex) => [
        program.programId,
        { ...program, degreeId, sortIndex },
      ]);
      yield* put(actions.loadProgramsSuccess(Object.fromEntries(programs), degreeId));
      return result;
    },
  );

  static learningProgress = withRequest<Request<'requestLearningProgress'>>(
    ({ payload }) => loadProgressRequest(payload.degreeId),
    {},
    function* ({ payload: { degreeId } }) {
      const result = yield* AuthService.getService().query(LEARNING_PROGRESS, { degreeId });
      if (result.ok) yield* put(actions.loadLearningProgressSuccess(result.data.me.learningProgress));
      return result;
    },
  );

  /** To load the user's progress in a lesson opened by a link, the lesson's course (degree) must be found first. */
  static *findDegree({ payload: { lesson } }: Request<'loadLessonSuccess'>): Saga {
    if (yield* select(selectDegreeId, lesson.lessonId)) return;
    if ((yield* select(selectors.degrees)).length === 0)
      yield* DegreesRefSagas.loadDegrees(actions.requestLoadDegrees());
    // Load what the user's open course page may show: with fewer rights, the response would remove lessons from it.
    const seesAll =
      (yield* select(me.selectors.isBoGranted)) || mayChangeMarket(yield* select(meTags.selectors.tagIds));
    for (const { degreeId } of yield* select(selectors.degrees)) {
      yield* DegreesRefSagas.loadPrograms(actions.requestLoadPrograms(degreeId, null, seesAll));
      if (!(yield* select(selectDegreeId, lesson.lessonId))) continue;
      yield* put(actions.requestLearningProgress(degreeId));
      return;
    }
  }

  static *requestLoadTags({ payload: { docIds, publishedDegrees } }: Request<'requestLoadTags'>): Saga {
    const result = yield* AuthService.getService().query(GET_TAGS, { docIds: [docIds], publishedDegrees });
    yield* put(actions.saveTags(result.ok ? result.data.docTags : []));
  }

  static *loadPages({ payload }: Request<'requestLoadPages'>): Saga {
    const result = yield* AuthService.getService().query(PAGES_REF, payload);
    if (!result.ok) return;
    const pages = result.data.degrees[0]?.programs[0]?.lessons[0]?.pages ?? [];
    yield* put(actions.loadPagesSuccess(pages.filter(({ data, type }) => data && type)));
  }

  /** Loads a course's lessons, unless they are already loaded. */
  static *loadLessonByDegree({ payload: { degreeId } }: Request<'requestLoadLessonByDegree'>): Saga {
    if ((yield* select(selectors.lessonByDegreeIds, degreeId))?.length) return;
    const result = yield* AuthService.getService().query(LOAD_LESSON_BY_DEGREE, { degreeId });
    if (!result.ok || result.data.degrees.length !== 1) return;
    const lessons = result.data.degrees[0]!.programs.flatMap((program) => program.lessons);
    yield* put(actions.loadLessonByDegreeSuccess(degreeId, lessons));
  }

  static *requestLoadLessons({
    payload: { search, limit = LESSONS_PER_PAGE, override, ...given },
  }: Request<'requestLoadLessons'>): Saga {
    yield* put(actions.setIsFecthingLessons(true));
    if (override) {
      yield* put(actions.setFullLoadedLessons(false));
      yield* put(actions.clearLessons());
    }
    const skip = given.skip ?? (yield* select(selectors.lessonsSkip));
    const result = yield* AuthService.getService().query(GET_LESSONS, { search, skip, limit });
    if (result.ok) {
      const received = receivedLength(result.data.lessons);
      if (received < limit) yield* put(actions.setFullLoadedLessons(true));
      yield* put(actions.addLessons(result.data.lessons, skip + received));
    }
    yield* put(actions.setIsFecthingLessons(false));
  }

  /** Marks the lesson as opened optimistically, without waiting for the back end. */
  static *requestReadDocument({ payload: { docId, langId } }: Request<'requestReadDocument'>): Saga {
    yield* put(document.actions.requestReadDocument(docId, langId));
    yield* put(actions.readDocumentSuccess(docId));
  }

  /** Caches the images of the cached lessons for offline reading. */
  static *cacheImagesOffline(): Saga {
    // Let the images on screen download first.
    yield* delay(2000);
    const lessons = Object.values(yield* select(selectors.keptLessons));
    yield* call(cacheImagesOffline, 'lessons', lessons);
  }

  static *forgetPictures(): Saga {
    yield* call(cacheImagesOffline, 'lessons', []);
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestLoadDegrees, DegreesRefSagas.loadDegrees),
      latestBy(actions.requestLoadDegree, ({ payload }) => payload.degreeId, DegreesRefSagas.loadDegree),
      latestBy(actions.requestLoadPrograms, ({ payload }) => payload.degreeId, DegreesRefSagas.loadPrograms),
      latest(actions.requestLoadLesson, DegreesRefSagas.loadLesson),
      latest(actions.requestLoadPages, DegreesRefSagas.loadPages),
      latest(actions.requestLoadLessonByDegree, DegreesRefSagas.loadLessonByDegree),
      latest(actions.requestLoadLessons, DegreesRefSagas.requestLoadLessons),
      latest(actions.loadLessonSuccess, DegreesRefSagas.findDegree),
      latest(actions.loadLessonSuccess, DegreesRefSagas.cacheImagesOffline),
      latest(app.actions.logout, DegreesRefSagas.forgetPictures),
      latestBy(actions.requestLearningProgress, ({ payload }) => payload.degreeId, DegreesRefSagas.learningProgress),
      every(actions.requestReadDocument, DegreesRefSagas.requestReadDocument),
      every(document.actions.requestReadPage, DegreesRefSagas.markPage),
      // Resetting the lesson filter dispatches `saveTags`. `latest` then cancels a pending request for filter tags.
      latest([actions.requestLoadTags, actions.saveTags], (action) =>
        actions.requestLoadTags.match(action) ? DegreesRefSagas.requestLoadTags(action) : undefined,
      ),
    );
  }
}
