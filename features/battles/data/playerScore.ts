/** How somebody stands in a game, and how each answer moves them on. */
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { BattleType } from './battleDocument';

/** In a quiz `score` and `total` are sums. In a poll both list the answers that were given, each by its number from 1. */
export type PlayerScore = {
  score: number | readonly number[];
  bonus: number;
  penalty: number;
  /** How many questions are answered. */
  position: number;
  total: number | readonly number[];
};

/** One answer, as the game page reports it. `position` is the question's place, from 0. */
export type ScoreReport = { score?: number; bonus?: number; penalty?: number; position?: unknown };

/** Reads numbers and strings only: converting an object from outside can throw. */
export const toNumber = (value: unknown) =>
  typeof value === 'number' || typeof value === 'string' ? Number(value) || 0 : 0;
const toWhole = (value: unknown) => Math.trunc(toNumber(value));
const isScore = (value: unknown): value is PlayerScore['score'] =>
  typeof value === 'number' || (Array.isArray(value) && value.every(Number.isFinite));

/** What the back end keeps of a player. The text was written by that player's app, which may be another version of this one. */
export function readScore({ battle, battleParams }: { battle: number; battleParams: string | null }): PlayerScore {
  const found = parseJson<unknown>(battleParams, null);
  const { score, bonus, penalty, position, total, ...others } = isRecord(found) ? found : {};
  return {
    // The game page may read members that this app does not know.
    ...others,
    score: isScore(score) ? score : battle,
    bonus: toWhole(bonus),
    penalty: toWhole(penalty),
    position: toWhole(position),
    total: isScore(total) ? total : battle,
  };
}

/** The points of a quiz; a poll brings none. */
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
  // Whoever answers an earlier question again begins the poll anew.
  const answers = [...(given.length > place ? [] : given), score];
  return { ...sums, score: answers, total: answers };
}
