import * as me from '@/features/people/data/me';
import { select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { save } from '@/src/state/changes';
import { battleScore, playedGame, pollAnswer, postFinishComment, postPlayedMessage } from './battleChanges';
import { type BattleDocument, questionCount, questionsOf } from './battleDocument';
import { type ReportedScore, selectors } from './battles';
import { type PlayerScore, pointsOf } from './playerScore';

/** Returns the ids of the question that the player answered last, and of the chosen option. */
function findLastAnswer(document: BattleDocument, { score, position }: PlayerScore) {
  const place = Math.max(0, position - 1);
  const question = questionsOf(document)[place];
  const number = Array.isArray(score) ? (score as readonly number[])[place] : undefined;
  const questionId = question?.id;
  const choiceId = question?.answers?.[Math.max(0, (number ?? 0) - 1)]?.id;
  return questionId && choiceId ? { questionId, choiceId } : undefined;
}

/** Sends the signed-in user's score to the server after each answer. Ignores the scores of other players. */
export function* reportScore({ OCBattleId: ocId, type, userId }: ReportedScore): Saga {
  const score = yield* select(selectors.playerScore, ocId, userId);
  if (!score || userId !== (yield* select(me.selectors.userId))) return;
  const docId = (yield* select(selectors.OCBattleById, ocId))?.docId ?? '';
  const document = yield* select(selectors.battleById, docId);
  const questions = questionCount(document);
  const isFinished = score.position === questions;
  yield* save(battleScore, { ocId, userId, params: JSON.stringify(score), battle: pointsOf(score.total) });
  if (type === 'poll') {
    const answer = document && findLastAnswer(document, score);
    if (answer) yield* save(pollAnswer, { ocId, userId, ...answer });
    else console.warn(`poll ${docId} has no such answer at question ${score.position}`);
  } else if (document) {
    const { bonus, penalty, position } = score;
    yield* save(playedGame, { ocId, userId, score: pointsOf(score.score), bonus, penalty, position, isFinished });
  }
  if (!isFinished) return;
  yield* save(postFinishComment, { ocId, userId, questions });
  yield* save(postPlayedMessage, { ocId });
}
