import { createSelector } from 'reselect';
import { filterObjectByKey, without } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';
import type { AppConfigState } from '@/src/state/appConfig';
import { type Degree, type LearningProgress, type Lesson, type NoLesson, type Program } from './catalogue';
import {
  type LessonListItem,
  type LessonLists,
  noLessonLists,
  type RawPage,
  withDegreeLessons,
  withLessons,
} from './lessonLists';
import { canTryAgain, lessonStatus } from './lessonStatus';

type ById<T> = Readonly<Record<string, T>>;

/** The user's courses and lessons. Cleared on logout; `lifetimes.ts` lists the fields that survive a restart. */
export type DegreesRefState = LessonLists & {
  /** All loaded courses by id, even those that are not in the list of courses (`degreeIds`). */
  degrees: ById<Degree>;
  /** The ids of the courses to list, from the latest response. */
  degreeIds: readonly string[];
  /** The loaded programs (groups of lessons) of all courses. */
  programs: ById<Program>;
  /** The lesson that the player shows. */
  lesson: Lesson | NoLesson;
  /** The most recently opened lessons, newest first, cached for offline reading. */
  keptLessonIds: readonly string[];
  keptLessons: ById<Lesson>;
  /** The pages read on this device: page ids by lesson id. Stored separately, because saving `keptLessons` is slow. */
  readPages: ById<readonly string[]>;
  progressLearning: ById<LearningProgress>;
  /** The tags by which the user can filter the shown lessons. */
  tags: readonly LessonTag[];
  isLoadingDegrees: boolean;
};

export type LessonTag = { tagId: string; title: string };

export const initialState: DegreesRefState = {
  ...noLessonLists,
  degrees: {},
  degreeIds: [],
  programs: {},
  lesson: {},
  keptLessonIds: [],
  keptLessons: {},
  readPages: {},
  progressLearning: {},
  tags: [],
  isLoadingDegrees: false,
};

/** Request names. Pass one to `app.selectors.request` to get the request's loading state. */
export const LOAD_DEGREES = 'load degrees';
export const loadDegreeRequest = (degreeId: string) => `load degree ${degreeId}`;
export const loadProgramsRequest = (degreeId: string) => `load program ${degreeId}`;
export const loadProgressRequest = (degreeId: string) => `load learning progress ${degreeId}`;
export const loadLessonRequest = (lessonId: string) => `load lesson ${lessonId}`;

/** How many lessons are cached for offline reading. */
export const MAX_CACHED_LESSONS = 20;

export const actions = {
  requestLoadDegree: action('request load degree ID', (degreeId: string) => ({ degreeId })),
  requestLoadDegrees: action(
    'request load degrees',
    (requestName: string | null = null, tagIds: readonly (string | number)[] = [], isBoGranted: boolean = false) => ({
      requestName,
      tagIds,
      isBoGranted,
    }),
  ),
  /** Stores loaded courses as the new list. With `isAlone`, stores a single course and leaves the list as it is. */
  loadDegreesSuccess: action('load degrees success', (degrees: ById<Degree>, isAlone: boolean = false) => ({
    degrees,
    isAlone,
  })),
  loadDegreesFail: action('load degrees fail'),
  requestReadDocument: action('request read document', (docId: string, langId: number) => ({ docId, langId })),
  readDocumentSuccess: action('read document success', (docId: string) => ({ docId })),
  requestLearningProgress: action('request learning progress', (degreeId: string) => ({ degreeId })),
  loadLearningProgressSuccess: action(
    'loadLearningProgressSuccess',
    (progressLearning: readonly LearningProgress[]) => ({ progressLearning }),
  ),
  setProgressLearning: action('setProgressLearning', (progressLearning: LearningProgress) => ({ progressLearning })),
  requestLoadPrograms: action(
    'request load programs',
    (degreeId: string, requestName: string | null = null, isBoGranted: boolean = false) => ({
      degreeId,
      requestName,
      isBoGranted,
    }),
  ),
  /** Adds programs (groups of lessons). With a course's `degreeId`, first removes the old programs of that course. */
  loadProgramsSuccess: action('load programs success', (programs: ById<Program>, degreeId?: string) => ({
    programs,
    degreeId,
  })),
  requestLoadLesson: action('requestLoadLesson', (lessonId: string, isBoGranted: boolean = false) => ({
    lessonId,
    isBoGranted,
  })),
  /** Records a read page without changing the open lesson's object, which avoids a re-render. */
  pageRead: action('lesson page read', (lessonId: string, pageId: string) => ({ lessonId, pageId })),
  loadLessonSuccess: action('load lesson success', (lesson: Lesson) => ({ lesson })),
  /** Removes a lesson that the back end no longer returns for this user. */
  lessonNotFound: action('lesson not found', (lessonId: string) => ({ lessonId })),
  destroyPages: action('destroy page'),
  requestLoadTags: action('load tags', (docIds: string, publishedDegrees: boolean = false) => ({
    docIds,
    publishedDegrees,
  })),
  saveTags: action('saveTags', (tags: readonly LessonTag[]) => ({ tags })),
  /** Unused. */
  requestLoadPages: action('request load pages', (degreeId: string, programId: string, lessonId: string) => ({
    degreeId,
    programId,
    lessonId,
  })),
  loadPagesSuccess: action('load page success', (pages: readonly RawPage[]) => ({ pages })),
  /** Unused. */
  requestLoadLessonByDegree: action('request load lesson by degree', (degreeId: string) => ({ degreeId })),
  loadLessonByDegreeSuccess: action(
    'load lesson by degree success',
    (degreeId: string, lessons: readonly LessonListItem[]) => ({ degreeId, lessons }),
  ),
  /** Unused. Loads the next page of the lesson list, or the page at offset `skip`. `override` clears the list first. */
  requestLoadLessons: action(
    'requestLoadLessons',
    (search?: string, skip?: number, limit?: number, override?: boolean) => ({ search, skip, limit, override }),
  ),
  setFullLoadedLessons: action('setFullLoadedLessons', (value: boolean) => ({ value })),
  setIsFecthingLessons: action('isFecthingLessons', (value: boolean) => ({ value })),
  addLessons: action('addLessons', (lessons: readonly LessonListItem[], nextSkip: number) => ({ lessons, nextSkip })),
  clearLessons: action('clearLessons'),
};

/** Returns the lesson with the given pages marked as read. The back end's response may not include these reads yet. */
function withRead(lesson: Lesson, pageIds: readonly string[]): Lesson {
  if (!lesson.pages.some(({ pageId, me }) => !me.read && pageIds.includes(pageId))) return lesson;
  return {
    ...lesson,
    pages: lesson.pages.map((page) =>
      pageIds.includes(page.pageId) ? { ...page, me: { ...page.me, read: 1 } } : page,
    ),
  };
}

/** Moves a lesson to the front of the cache, and evicts the least recently opened one if the cache is full. */
function keep({ keptLessonIds, keptLessons, readPages }: DegreesRefState, lesson: Lesson) {
  const ids = [lesson.lessonId, ...keptLessonIds.filter((lessonId) => lessonId !== lesson.lessonId)].slice(
    0,
    MAX_CACHED_LESSONS,
  );
  const isKept = (lessonId: string) => ids.includes(lessonId);
  const all: ById<Lesson> = { ...keptLessons, [lesson.lessonId]: lesson };
  return {
    keptLessonIds: ids,
    keptLessons: filterObjectByKey(all, isKept)!,
    readPages: filterObjectByKey(readPages, isKept)!,
  };
}

const stageOf = (progress: LearningProgress | undefined) => progress?.statusId ?? 0;

export const reducer = createReducer(initialState, (on) => {
  on(actions.requestLoadDegrees, (state) => ({ ...state, isLoadingDegrees: true }));
  on(actions.loadDegreesSuccess, (state, { degrees, isAlone }) => {
    if (!isAlone)
      return {
        ...state,
        degrees: { ...state.degrees, ...degrees },
        degreeIds: Object.keys(degrees),
        isLoadingDegrees: false,
      };
    const loaded = Object.entries(degrees).map(([degreeId, degree]) => [
      degreeId,
      { ...degree, sortIndex: state.degrees[degreeId]?.sortIndex ?? 0 },
    ]);
    return { ...state, degrees: { ...state.degrees, ...Object.fromEntries(loaded) } };
  });
  on(actions.loadDegreesFail, (state) => ({ ...state, isLoadingDegrees: false }));

  on(actions.loadProgramsSuccess, (state, { programs, degreeId }) => {
    const others = Object.entries(state.programs).filter(([, program]) => program.degreeId !== degreeId);
    return { ...state, programs: { ...Object.fromEntries(others), ...programs } };
  });

  on(actions.loadLessonSuccess, (state, { lesson: loaded }) => {
    const lesson = withRead(loaded, state.readPages[loaded.lessonId] ?? []);
    return { ...state, lesson, ...keep(state, lesson) };
  });
  on(actions.pageRead, (state, { lessonId, pageId }) => {
    const read = state.readPages[lessonId] ?? [];
    if (!state.keptLessons[lessonId] || read.includes(pageId)) return state;
    return { ...state, readPages: { ...state.readPages, [lessonId]: [...read, pageId] } };
  });
  on(actions.lessonNotFound, (state, { lessonId }) => ({
    ...state,
    lesson: state.lesson.lessonId === lessonId ? {} : state.lesson,
    keptLessonIds: state.keptLessonIds.filter((keptId) => keptId !== lessonId),
    keptLessons: without(state.keptLessons, lessonId),
    readPages: without(state.readPages, lessonId),
  }));
  on(actions.destroyPages, (state) =>
    state.lesson.lessonId === undefined && state.pages.length === 0 ? state : { ...state, lesson: {}, pages: [] },
  );

  on(actions.readDocumentSuccess, (state, { docId }) =>
    state.progressLearning[docId]
      ? state
      : { ...state, progressLearning: { ...state.progressLearning, [docId]: { lessonId: docId, read: 1 } } },
  );
  on(actions.loadLearningProgressSuccess, (state, { progressLearning }) => {
    const loaded = progressLearning.map((progress): [string, LearningProgress] => {
      const held = state.progressLearning[progress.lessonId];
      return [
        progress.lessonId,
        { ...progress, statusId: Math.max(stageOf(held), stageOf(progress)) || progress.statusId },
      ];
    });
    return { ...state, progressLearning: { ...state.progressLearning, ...Object.fromEntries(loaded) } };
  });
  on(actions.setProgressLearning, (state, { progressLearning }) => {
    const { lessonId } = progressLearning;
    if (stageOf(state.progressLearning[lessonId]) >= stageOf(progressLearning)) return state;
    return { ...state, progressLearning: { ...state.progressLearning, [lessonId]: progressLearning } };
  });

  on(actions.saveTags, (state, { tags }) => ({ ...state, tags }));

  on(actions.loadPagesSuccess, (state, { pages }) => ({ ...state, pages }));
  on(actions.loadLessonByDegreeSuccess, withDegreeLessons);
  on(actions.setFullLoadedLessons, (state, { value }) => ({ ...state, isFullLoadedLessons: value }));
  on(actions.setIsFecthingLessons, (state, { value }) => ({ ...state, isFecthingLessons: value }));
  on(actions.addLessons, withLessons);
  on(actions.clearLessons, (state) => ({ ...state, lessonsIds: [], lessonsSkip: 0 }));
});

type Root = { degreesRef: DegreesRefState };
type ConfiguredRoot = Root & { appConfig: AppConfigState };

const degrees = (state: Root) => state.degreesRef.degrees;
const degreeIds = (state: Root) => state.degreesRef.degreeIds;
const programs = (state: Root) => state.degreesRef.programs;
const lesson = (state: Root) => state.degreesRef.lesson;
const progressLearning = (state: Root) => state.degreesRef.progressLearning;
const inOrder = <T extends { sortIndex: number }>(list: readonly T[]): readonly T[] =>
  [...list].sort((one, other) => one.sortIndex - other.sortIndex);

const NO_PAGES: Lesson['pages'] = [];
const NO_PROGRESS: Readonly<Partial<LearningProgress>> = {};

/** The progress label of each loaded lesson. Only a lesson that counts towards a badge can be labelled "try again". */
const lessonStatuses = createSelector(
  [programs, progressLearning, (state: ConfiguredRoot) => canTryAgain(state)],
  (all, progress, isTryAgainShown) => {
    const lessons = Object.values(all).flatMap((program) => program.lessons);
    return new Map(
      lessons.map(({ lessonId, badges }) => [
        lessonId,
        lessonStatus(progress[lessonId] ?? NO_PROGRESS, isTryAgainShown && badges.length > 0),
      ]),
    );
  },
);

export const selectors = {
  lesson,
  /** The cached copy of a lesson, from when it was last opened. */
  keptLesson: (state: Root, lessonId: string): Lesson | undefined => state.degreesRef.keptLessons[lessonId],
  keptLessons: (state: Root) => state.degreesRef.keptLessons,
  lessonHasGrant: (state: Root, name: string) =>
    lesson(state).grants?.some((grant) => grant.name === name && grant.value === true) ?? false,
  degrees: createSelector([degrees, degreeIds], (all, ids) => inOrder(ids.flatMap((degreeId) => all[degreeId] ?? []))),
  degreeIds,
  degreeById: (state: Root, degreeId: string): Degree | undefined => degrees(state)[degreeId],
  isLoadingDegrees: (state: Root) => state.degreesRef.isLoadingDegrees,
  pages: (state: Root) => lesson(state).pages ?? NO_PAGES,
  programs: createSelector([programs, (_state: Root, degreeId: string) => degreeId], (all, degreeId) =>
    inOrder(Object.values(all).filter((program) => program.degreeId === degreeId)),
  ),
  /** A lesson's title and images, known before the lesson itself is loaded. Undefined if its course is not loaded. */
  lessonSummary: createSelector([programs, (_state: Root, lessonId: string) => lessonId], (all, lessonId) =>
    Object.values(all)
      .flatMap(({ lessons }) => lessons)
      .find((summary) => summary.lessonId === lessonId),
  ),
  progressLearning,
  lessonStatuses,
  /** The number of completed lessons and of all lessons in each loaded course. */
  degreeProgress: createSelector([programs, lessonStatuses], (all, statuses) => {
    const byDegree: Record<string, { done: number; all: number }> = {};
    for (const { degreeId, lessons } of Object.values(all)) {
      const count = (byDegree[degreeId] ??= { done: 0, all: 0 });
      count.all += lessons.length;
      count.done += lessons.filter(({ lessonId }) => statuses.get(lessonId) === 'lesson_completed').length;
    }
    return byDegree;
  }),
  tags: (state: Root) => state.degreesRef.tags,
  lessonByDegreeIds: (state: Root, degreeId: string) => state.degreesRef.lessonByDegree.ids[degreeId] ?? null,
  lessonByDegree: (state: Root, lessonId: string) => state.degreesRef.lessonByDegree.byId[lessonId] ?? null,
  lessonsIds: (state: Root) => state.degreesRef.lessonsIds,
  lessonById: (state: Root, docId: string) => state.degreesRef.lessonsById[docId] ?? null,
  lessonsSkip: (state: Root) => state.degreesRef.lessonsSkip,
  isFecthingLessons: (state: Root) => state.degreesRef.isFecthingLessons,
  isFullLoadedLessons: (state: Root) => state.degreesRef.isFullLoadedLessons,
};

/** Selects a lesson's progress. Returns a shared empty object for a lesson that was never opened. */
export const createSelectorLessonProgressById =
  () =>
  (state: Root, lessonId: string): Readonly<Partial<LearningProgress>> =>
    state.degreesRef.progressLearning[lessonId] ?? NO_PROGRESS;

/** Selects the id of the course that contains a lesson, or 0 if no loaded course does. */
export const createSelectorDegreeIdFromLessonId = () =>
  createSelector(
    [programs, (_state: Root, lessonId: string) => lessonId],
    (all, lessonId) =>
      Object.values(all).find(({ lessons }) => lessons.some((entry) => entry.lessonId === lessonId))?.degreeId ?? 0,
  );
