import { action, createReducer } from '@/src/core/slice';

/** Navigation commands for lessons, which no screen dispatches yet. They change no state. */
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
