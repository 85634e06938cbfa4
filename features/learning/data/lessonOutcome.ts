import type { DocumentScore } from '@/features/content/data/gameBoards';
import { COMPLETED, type LearningProgress } from './catalogue';

/** How a lesson went: points for the badges, a quiz to try again, or simply that it is done. */
export type LessonOutcome = { kind: 'won'; points: number } | { kind: 'tryAgain'; right: number; questions: number } | { kind: 'completed' };

type Progress = Readonly<Partial<LearningProgress>>;

/** Adds up what was answered right; the score of a game is no such count. */
export function sumScores(scores: readonly DocumentScore[]) {
  const sum = { right: 0, questions: 0 };
  for (const score of scores) {
    if (score === null || typeof score === 'number') continue;
    sum.right += score.score;
    sum.questions += score.questions;
  }
  return sum;
}

/**
 * What there is to say at the end of a lesson, from the progress before it and after. Nothing for one that had its points
 * before, or that is not at its end.
 */
export function lessonOutcome(before: Progress, after: Progress, scores: readonly DocumentScore[], hasBadges: boolean): LessonOutcome | undefined {
  if (after.statusId !== COMPLETED) return undefined;
  const isNew = before.statusId !== COMPLETED;
  if (!hasBadges) return isNew ? { kind: 'completed' } : undefined;
  if (after.rawPoints) return before.rawPoints ? undefined : { kind: 'won', points: after.rawPoints };
  const { right, questions } = sumScores(scores);
  if (questions > 0) return { kind: 'tryAgain', right, questions };
  return isNew ? { kind: 'completed' } : undefined;
}
