import type { AppConfigState } from '@/src/state/appConfig';
import { BEGUN, COMPLETED, type LearningProgress } from './catalogue';

export type LessonStatus = 'in_progress' | 'lesson_completed' | 'lesson_tryagain';

/** The configuration's switch for "try again" may come as a text; without one it is on. */
export const isTryAgainOn = (value: unknown): boolean =>
  value === undefined || value === null || (Boolean(value) && value !== 'false');
export const canTryAgain = (state: { appConfig: AppConfigState }): boolean =>
  isTryAgainOn(state.appConfig.config.learningDisplayTryAgain);

/** The key of the label that tells how far the user has come; none for a lesson that was not begun. */
export function lessonStatus(
  { statusId, rawPoints }: Partial<LearningProgress>,
  hasAnotherTry = true,
): LessonStatus | undefined {
  if (statusId === BEGUN) return 'in_progress';
  if (statusId !== COMPLETED) return undefined;
  return !rawPoints && hasAnotherTry ? 'lesson_tryagain' : 'lesson_completed';
}
