/** The outbox changes that send new games, scores and poll answers to the server. */
import { type CallResult, success } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { POST_REFERENCE } from '@/features/chat/data/messages.graphql';
import { hasServerId } from '@/features/chat/data/rooms';
import { AuthService } from '@/src/services/AuthService';
import { type Call, fact, wish } from '@/src/state/changes';
import { form } from '@/src/state/forms';
import type { BattleType } from './battleDocument';
import { finishersIn, toGame } from './battleInstance';
import {
  CREATE_BATTLE,
  GET_OWN_SCORE,
  SET_POLL_DB,
  SET_SCORE,
  SET_SCORE_DB,
  SET_USERS_BATTLE,
} from './battles.graphql';
import {
  CREATE_CONVERSATION,
  CREATE_MONO_CONVERSATION,
  POST_COMMENT,
  POST_SUMMARY,
  READ_MESSAGE,
  RENAME_GROUP,
  UPDATE_BATTLE_CONV,
} from './battleConversation.graphql';
import { actions, selectors } from './battles';
import { gameQueue, loadGames } from './loadGames';
import { type PlayerScore, pointsOf, readScore } from './playerScore';
import { signScore } from './signScore';

const BATTLE_NOTION = 'BattleInstance';

const queue = gameQueue;

export type NewBattle = {
  docId: string;
  title: string;
  type?: BattleType;
  /** All players, including the signed-in user. Empty for a poll, in which everyone may vote. */
  userIds: readonly string[];
  myId: string | null;
};
export const newBattle = form('battle', {
  isTextless: true,
  *send({ docId, title, type, userIds, myId }: NewBattle, call) {
    const created = yield* call(CREATE_BATTLE, { title, docIds: [docId], type, status: 'ACTIVE' });
    if (!created.ok) return created;
    const made = toGame(created.data.battle.create, myId);
    if (userIds.length === 0) return success(made);
    const invited = yield* call(SET_USERS_BATTLE, {
      ocId: made.game.ocId,
      userIds: [...userIds],
      sens: 'set',
      type: 'participant',
    });
    // Fail if the players could not be added: a quiz without opponents is not playable.
    return invited.ok
      ? success({ ...made, game: { ...made.game, users: invited.data.battle.setUsers.users } })
      : invited;
  },
});

type BattlePost = { ocId: string; title: string; opponentIds: readonly string[]; conversationId?: string };
/** Posts a new game in the given conversation. If there is none, first creates a conversation for the players. */
export const postBattle = fact('battle conversation', {
  queue,
  *send({ ocId, title, opponentIds, conversationId: known }: BattlePost, call) {
    let conversationId = known;
    if (!conversationId) {
      const reference = { refId: ocId, refNotion: BATTLE_NOTION, refSynchroniseUsers: true } as const;
      const created =
        opponentIds.length > 1
          ? yield* call(CREATE_CONVERSATION, { userIds: [...opponentIds], ...reference })
          : yield* call(CREATE_MONO_CONVERSATION, { userId: opponentIds[0]!, ...reference });
      if (!created.ok) return created;
      conversationId = created.data.conversation.createdConversation.conversationId;
      if (title) yield* call(RENAME_GROUP, { conversationId, title });
    }
    yield* call(UPDATE_BATTLE_CONV, { convId: conversationId, ocId });
    const posted = yield* call(POST_REFERENCE, { conversationId, message: { refId: ocId, notion: BATTLE_NOTION } });
    return posted.ok ? success(conversationId) : posted;
  },
  *accepted({ ocId }, conversationId) {
    yield* put(actions.setConversation(ocId, conversationId));
  },
});

/** An answer in a quiz or poll. `score` includes it, `before` is the user's total without it. */
export type Answer = { ocId: string; userId: string; score: PlayerScore; before: number; questions: number };

/** Replaces a rejected score with the server's. Not before the last answer: the next score includes the rejected one. */
function* reload({ ocId, userId, questions }: Answer): Saga {
  if (((yield* select(selectors.playerScore, ocId, userId))?.position ?? 0) < questions) return;
  yield* put(actions.dropPlayerScore(ocId, userId));
  yield* put(actions.requestGetOCBattle(ocId));
}

/** Runs `send`, unless another device has already saved an answer to this question of a quiz, or to a later one. */
function* unlessOvertaken({ ocId, score, before }: Answer, send: () => Saga<CallResult>): Saga<CallResult> {
  // `isFinal`, which `query` lacks, suppresses the error banner after a transient failure: the outbox retries.
  const loaded = yield* AuthService.getService().mutate(
    GET_OWN_SCORE,
    { ocIds: [ocId] },
    { isFinal: ({ retry }) => !retry },
  );
  if (!loaded.ok) return loaded;
  const stored = loaded.data.OCBattle[0]?.me;
  const lead = stored ? readScore(stored).position - score.position : -1;
  // At the same question, any total but the user's own, before or after this answer, is from another device.
  const isOvertaken = lead > 0 || (lead === 0 && ![before, pointsOf(score.total)].includes(stored!.battle));
  if (!isOvertaken) return yield* send();
  yield* put(actions.requestGetOCBattle(ocId));
  return success(undefined);
}

/** Saves the player's progress, from which the game can be resumed. */
function saveProgress({ ocId, userId, score }: Answer, call: Call) {
  const record = { params: JSON.stringify(score), battle: pointsOf(score.total) };
  return call(SET_SCORE, async (idToken) => ({ ocId, ...record, hash: await signScore(record, idToken, userId) }));
}

/** Saves the progress in a quiz, and the points for the ranking. */
export const battleAnswer = fact('battle answer', {
  queue,
  send: (answer: Answer, call): Saga<CallResult> =>
    unlessOvertaken(answer, function* () {
      const saved = yield* saveProgress(answer, call);
      const { ocId, userId, score, questions } = answer;
      const { bonus, penalty, position } = score;
      const points = { userId, coreObjectId: ocId, score: pointsOf(score.score), bonus, penalty, position };
      const record = { ...points, isFinished: position === questions };
      const ranked = yield* call(SET_SCORE_DB, async (idToken) => ({
        ...record,
        hash: await signScore(record, idToken, userId),
      }));
      return saved.ok ? ranked : saved;
    }),
  refused: reload,
});

type PollAnswer = Answer & { questionId?: string; choiceId?: string };
/** Saves the progress in a poll, and the vote. Checks no other device: the user may go back to an earlier question. */
export const pollAnswer = fact('poll answer', {
  queue,
  *send({ questionId, choiceId, ...answer }: PollAnswer, call): Saga<CallResult> {
    const saved = yield* saveProgress(answer, call);
    if (!questionId || !choiceId) return saved;
    const { ocId, userId } = answer;
    const voted = yield* call(SET_POLL_DB, { userId, coreObjectId: ocId, questionId, choiceId });
    return saved.ok ? voted : saved;
  },
  refused: reload,
});

/** Posts an automatic comment on a game when the first player has finished, and another when all have. */
export const postFinishComment = fact('battle news', {
  queue,
  send: (answer: Answer, call): Saga<CallResult> =>
    unlessOvertaken(answer, function* () {
      const { ocId, questions } = answer;
      // Reload the game: other players may have finished while this change waited in the outbox.
      const loaded = yield* loadGames({ ocIds: [ocId] });
      const [found] = loaded.ok ? loaded.data : [];
      if (!found) return loaded;
      const finished = finishersIn(yield* select(selectors.OCBattleScoreById, ocId), questions).length;
      const text = finished === 1 ? 'start' : finished === found.game.users.length ? 'end' : undefined;
      return text ? yield* call(POST_COMMENT, { refId: ocId, message: { text }, notion: BATTLE_NOTION }) : loaded;
    }),
});

/** Posts an "I have played" message in the game's conversation. */
export const postPlayedMessage = fact('battle summary', {
  queue,
  send: (answer: Answer, call): Saga<CallResult> =>
    unlessOvertaken(answer, function* () {
      // Read the id only now, when sending: the conversation may have been created after the user finished the game.
      const conversationId = (yield* select(selectors.OCBattleById, answer.ocId))?.conversationId;
      return conversationId
        ? yield* call(POST_SUMMARY, { conversationId, message: { refId: answer.ocId, notion: BATTLE_NOTION } })
        : success(undefined);
    }),
  // The message is automatic: a player who has left the conversation need not hear that it was not posted.
  showsOwnError: true,
});

type ReadComment = { conversationId: string; messageId: string; backEndId: string | null };
export const markCommentsRead = wish('battle read', {
  about: ({ conversationId }: ReadComment) => conversationId,
  send: ({ conversationId, messageId, backEndId }, call) =>
    call(
      READ_MESSAGE,
      hasServerId({ messageId, backEndId }) ? { conversationId, messageId } : { conversationId, backEndId },
    ),
});
