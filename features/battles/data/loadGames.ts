import * as me from '@/features/people/data/me';
import { type CallResult, success } from '@/src/core/callResult';
import { without } from '@/src/core/objects';
import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as outbox from '@/src/state/outbox';
import { type LoadedGame, toGame } from './battleInstance';
import { actions, type BattlesState } from './battles';
import { GET_OC_BATTLE } from './battles.graphql';

/** The outbox queue of a game, so that its changes are sent in order. */
export const gameQueue = ({ ocId }: { ocId: string }) => `battle ${ocId}`;

const selectScores = (state: { battles: BattlesState }) => state.battles.battlesScores;

/** Loads games by their ids (`ocIds`), or the games of the given quizzes or polls (`docIds`). */
export function* loadGames(
  wanted: { ocIds: string[] } | { docIds: string[] },
): Saga<CallResult<readonly LoadedGame[]>> {
  const myId = yield* select(me.selectors.userId);
  const scoresBefore = yield* select(selectScores);
  const unsentQueues = yield* select(outbox.selectors.queues);
  const result = yield* AuthService.getService().query(GET_OC_BATTLE, wanted);
  if (!result.ok) return result;
  const scores = yield* select(selectScores);
  /** Whether the response may lack the user's latest answers to a poll. Unlike in a quiz, the user may change them. */
  const isOutdated = ({ ocId, type }: LoadedGame['game']) =>
    type === 'poll' &&
    (unsentQueues.includes(gameQueue({ ocId })) || scores[ocId]?.[myId!] !== scoresBefore[ocId]?.[myId!]);
  const games = result.data.OCBattle.map((wire) => {
    const loaded = toGame(wire, myId);
    return isOutdated(loaded.game) ? { ...loaded, scores: without(loaded.scores, myId!) } : loaded;
  });
  if (games.length > 0) yield* put(actions.addOCBattles(games));
  return success(games);
}
