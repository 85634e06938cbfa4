import { action, createReducer } from '@/src/core/slice';
import type { Lesson, NoLesson } from './catalogue';

/** The unpublished lesson that an administrator is previewing. Cleared when the preview closes. */
export type DegreesDraftRefState = { lesson: Lesson | NoLesson };

export const initialState: DegreesDraftRefState = { lesson: {} };

export const actions = {
  /** `lang` defaults to the user's language. */
  requestLoadLesson: action('requestLoadLesson', (lessonId: string, lang?: string | null) => ({ lessonId, lang })),
  loadLessonSuccess: action('load lesson success', (lesson: Lesson) => ({ lesson })),
  destroyPages: action('destroy page'),
  /** Clears the previewed lesson, unless another lesson has been opened since. */
  closeLesson: action('close lesson', (lessonId?: string) => ({ lessonId })),
};

/** The request name. Pass it to `app.selectors.request` to get the loading state. */
export const loadDraftRequest = (lessonId: string) => `load lesson draft ${lessonId}`;

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadLessonSuccess, (_state, { lesson }) => ({ lesson }));
  on(actions.destroyPages, (state) => (state.lesson.lessonId === undefined ? state : { lesson: {} }));
  on(actions.closeLesson, (state, { lessonId }) => (state.lesson.lessonId === lessonId ? { lesson: {} } : state));
});

type Root = { degreesDraftRef: DegreesDraftRefState };
const NO_PAGES: Lesson['pages'] = [];

export const selectors = {
  lesson: (state: Root) => state.degreesDraftRef.lesson,
  lessonId: (state: Root) => state.degreesDraftRef.lesson.lessonId,
  langId: (state: Root) => state.degreesDraftRef.lesson.langId,
  pages: (state: Root) => state.degreesDraftRef.lesson.pages ?? NO_PAGES,
};
