import { action, createReducer } from '@/src/core/slice';
import type { Lesson, NoLesson } from './catalogue';

/** The lesson that an administrator looks at before it is published, in one of its versions. Kept while it is open. */
export type DegreesDraftRefState = { lesson: Lesson | NoLesson };

export const initialState: DegreesDraftRefState = { lesson: {} };

export const actions = {
  /** Without a language the user's own is taken. */
  requestLoadLesson: action('requestLoadLesson', (lessonId: string, lang?: string | null) => ({ lessonId, lang })),
  loadLessonSuccess: action('load lesson success', (lesson: Lesson) => ({ lesson })),
  destroyPages: action('destroy page'),
  /** Nobody looks at this draft any more; another one may be open by now. */
  closeLesson: action('close lesson', (lessonId?: string) => ({ lessonId })),
};

/** The request by which the screen sees how the load went. */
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
