import * as me from '@/features/people/data/me';
import { select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { save } from '@/src/state/changes';
import { battleAnswer, pollAnswer, postFinishComment, postPlayedMessage } from './battleChanges';
import { type BattleDocument, questionCount, questionsOf } from './battleDocument';
import { type ReportedScore, selectors } from './battles';
import { pointsOf, toWhole } from './playerScore';

/** Returns the ids of the question and the option that the game's web page has reported. Options start at 1. */
function findAnswer(document: BattleDocument, { score = 0, position }: ReportedScore) {
  const question = questionsOf(document)[toWhole(position)];
  const questionId = question?.id;
  const choiceId = question?.answers?.[Math.max(0, score - 1)]?.id;
  return questionId && choiceId ? { questionId, choiceId } : undefined;
}

/** Sends the signed-in user's score to the server after each answer. Ignores the scores of other players. */
export function* reportScore(report: ReportedScore): Saga {
  const { OCBattleId: ocId, type, userId } = report;
  const score = yield* select(selectors.playerScore, ocId, userId);
  if (!score || userId !== (yield* select(me.selectors.userId))) return;
  const docId = (yield* select(selectors.OCBattleById, ocId))?.docId ?? '';
  const document = yield* select(selectors.battleById, docId);
  const questions = questionCount(document);
  const before = pointsOf(score.total) - (report.score ?? 0) - (report.bonus ?? 0) + (report.penalty ?? 0);
  const answer = { ocId, userId, score, before, questions };
  if (type === 'poll') {
    const choice = document && findAnswer(document, report);
    if (!choice) console.warn(`poll ${docId} has no such answer at question ${score.position}`);
    yield* save(pollAnswer, { ...answer, ...choice });
  } else yield* save(battleAnswer, answer);
  if (score.position !== questions) return;
  yield* save(postFinishComment, answer);
  yield* save(postPlayedMessage, answer);
}
