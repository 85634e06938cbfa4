import type { DocumentScore } from '@/features/content/data/gameBoards';
import { COMPLETED, type LearningProgress } from './catalogue';

/** The result of a lesson: points won, a quiz to try again, or just completed. */
export type LessonOutcome =
  | { kind: 'won'; points: number }
  | { kind: 'tryAgain'; right: number; questions: number }
  | { kind: 'completed' };

type Progress = Readonly<Partial<LearningProgress>>;

const isCompleted = ({ statusId }: Progress) => (statusId ?? 0) >= COMPLETED;

/** Sums the correct answers and the questions of all quiz pages. Game scores are ignored. */
export function sumScores(scores: readonly DocumentScore[]) {
  const sum = { right: 0, questions: 0 };
  for (const score of scores) {
    if (score === null || typeof score === 'number') continue;
    sum.right += score.score;
    sum.questions += score.questions;
  }
  return sum;
}

/** Chooses the dialog to show after a lesson, e.g. for new points. Undefined means no dialog. */
export function lessonOutcome(
  before: Progress,
  after: Progress,
  scores: readonly DocumentScore[],
  hasBadges: boolean,
): LessonOutcome | undefined {
  if (!hasBadges && !isCompleted(before) && isCompleted(after)) return { kind: 'completed' };
  if (after.rawPoints) {
    if (before.rawPoints) return undefined;
    return hasBadges ? { kind: 'won', points: after.rawPoints } : { kind: 'completed' };
  }
  const isReadAgain = typeof before.read === 'number' && before.read < (after.read ?? 0);
  return isReadAgain && scores.length > 0 ? { kind: 'tryAgain', ...sumScores(scores) } : undefined;
}
