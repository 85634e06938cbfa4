import type { AppConfigState } from '@/src/state/appConfig';
import { BEGUN, COMPLETED, type LearningProgress } from './catalogue';

export type LessonStatus = 'in_progress' | 'lesson_completed' | 'lesson_tryagain';

/** Reads the app setting that enables the label "try again". Accepts a boolean or a string; on by default. */
export const isTryAgainOn = (value: unknown): boolean =>
  value === undefined || value === null || (Boolean(value) && value !== 'false');
export const canTryAgain = (state: { appConfig: AppConfigState }): boolean =>
  isTryAgainOn(state.appConfig.config.learningDisplayTryAgain);

/** The translation key of a lesson's progress label. Undefined for a lesson that was not started. */
export function lessonStatus(
  { statusId, rawPoints }: Partial<LearningProgress>,
  hasAnotherTry = true,
): LessonStatus | undefined {
  if (statusId === BEGUN) return 'in_progress';
  if (statusId !== COMPLETED) return undefined;
  return !rawPoints && hasAnotherTry ? 'lesson_tryagain' : 'lesson_completed';
}
