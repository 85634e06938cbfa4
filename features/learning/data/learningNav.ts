import { action, createReducer } from '@/src/core/slice';

/** Always empty: this slice only defines actions, with which `LearningNavSaga` navigates through a lesson. */
export type LearningNavState = Record<never, never>;

export const initialState: LearningNavState = {};

export const actions = {
  requestStartLesson: action('request start lesson', (deegreId: string, programId: string, lessonId: string) => ({
    deegreId,
    programId,
    lessonId,
  })),
  nextPage: action('request next page', (pageIndex: number) => ({ pageIndex })),
};

export const reducer = createReducer(initialState, () => {});
