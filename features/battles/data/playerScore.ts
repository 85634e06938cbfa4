/** A player's score in a game, and how each answer updates it. */
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { BattleType } from './battleDocument';

/** A player's progress in a quiz or poll. */
export type PlayerScore = {
  /** In a quiz, the points. In a poll, the chosen options: [2, 1] is option 2, then option 1 in the next question. */
  score: number | readonly number[];
  bonus: number;
  penalty: number;
  /** The number of questions answered. */
  position: number;
  /** In a quiz, the points with bonuses and penalties. In a poll, the same as `score`. */
  total: number | readonly number[];
};

/** One answer, as reported by the game's web page. `position` is the question's index, starting at 0. */
export type ScoreReport = { score?: number; bonus?: number; penalty?: number; position?: unknown };

/** Like `Number()`, but returns 0 for invalid input and never throws. */
export const toNumber = (value: unknown) =>
  typeof value === 'number' || typeof value === 'string' ? Number(value) || 0 : 0;
export const toWhole = (value: unknown) => Math.trunc(toNumber(value));
const isScore = (value: unknown): value is PlayerScore['score'] =>
  typeof value === 'number' || (Array.isArray(value) && value.every(Number.isFinite));

/** Parses a player's score from the server. Lenient, because another version of the app may have written the JSON. */
export function readScore({ battle, battleParams }: { battle: number; battleParams: string | null }): PlayerScore {
  const found = parseJson<unknown>(battleParams, null);
  const { score, bonus, penalty, position, total, ...others } = isRecord(found) ? found : {};
  return {
    // Keep unknown fields: the game's web page may read them.
    ...others,
    score: isScore(score) ? score : battle,
    bonus: toWhole(bonus),
    penalty: toWhole(penalty),
    position: toWhole(position),
    total: isScore(total) ? total : battle,
  };
}

/** The points in a quiz score. A poll score is a list and counts as 0. */
export const pointsOf = (value: PlayerScore['score'] | undefined) => (typeof value === 'number' ? value : 0);

export function addReport(
  before: PlayerScore | undefined,
  type: BattleType,
  { score = 0, bonus = 0, penalty = 0, position }: ScoreReport,
): PlayerScore {
  const place = toWhole(position);
  const sums = { bonus: (before?.bonus ?? 0) + bonus, penalty: (before?.penalty ?? 0) + penalty, position: place + 1 };
  if (type !== 'poll')
    return {
      ...sums,
      score: pointsOf(before?.score) + score,
      total: pointsOf(before?.total) + score + bonus - penalty,
    };
  const given = Array.isArray(before?.score) ? (before.score as readonly number[]) : [];
  // If the user has gone back to this question, the later answers still count: the back end keeps those votes too.
  const answers = [...given.slice(0, place), score, ...given.slice(place + 1)];
  return { ...sums, score: answers, total: answers };
}
