import { action, createReducer } from '@/src/core/slice';

/** Actions for navigating through a lesson. They change no state, and no screen dispatches them yet. */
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
