import { action, createReducer } from '@/src/core/slice';

/** This slice has no state, only actions. `LearningNavSaga` handles them to open a lesson or its next page. */
export type LearningNavState = Record<never, never>;

export const initialState: LearningNavState = {};

export const actions = {
  /** Unused. */
  requestStartLesson: action('request start lesson', (deegreId: string, programId: string, lessonId: string) => ({
    deegreId,
    programId,
    lessonId,
  })),
  /** Unused. */
  nextPage: action('request next page', (pageIndex: number) => ({ pageIndex })),
};

export const reducer = createReducer(initialState, () => {});
