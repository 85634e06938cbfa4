/** What people do with documents, and how the back end hears of it. */
import * as draft from '@/features/learning/data/degreesDraftRef';
import { type CallResult, success } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import { type Call, fact, wish } from '@/src/state/changes';
import * as documents from './document';
import {
  BOOKMARK,
  LESSON_POINT,
  QUIZZ_ANSWER,
  READ_DOCUMENT,
  READ_PAGE,
  SEND_DOCUMENT,
  VOTE,
} from './document.graphql';
import { ADD_GAME_SCORE } from './gameBoards.graphql';
import * as preview from './preview';

/** Milliseconds after which no answer can still come: lists that are asked for later know what was wished before. */
export const OLDEST_ANSWER = 30_000;

/** The document as the back end has it: its counts after a change, its marks after a refused one. */
function* reload({ docId }: { docId: string }): Saga {
  yield* put(preview.actions.requestLoadDocument(docId));
}

type Like = { docId: string; isLiked: boolean };
export const like = wish('like', {
  about: ({ docId }: Like) => docId,
  send: ({ docId, isLiked }, call) => call(VOTE, { documentId: docId, vote: isLiked ? '1' : '0' }),
  accepted: reload,
  refused: reload,
});

type Bookmark = { docId: string; isKept: boolean };
export const bookmark = wish('bookmark', {
  about: ({ docId }: Bookmark) => docId,
  send: ({ docId, isKept }, call) => call(BOOKMARK, { documentId: docId, bookmark: isKept ? '1' : '0' }),
  accepted: reload,
  refused: reload,
});

export const readDocument = wish('document read', {
  about: ({ docId }: { docId: string }) => docId,
  // 0 stands for every language.
  send: ({ docId }, call) => call(READ_DOCUMENT, { documentId: docId, documentLangId: '0' }),
});

type Page = { docId: string; pageId: string; langId: number };
const aboutPage = ({ docId, pageId, langId }: Page) => `${docId} ${pageId} ${langId}`;

export const readPage = wish('page read', {
  about: aboutPage,
  send: ({ docId, pageId, langId }, call) => call(READ_PAGE, { documentId: docId, pageId, pageLangId: String(langId) }),
});

export const lessonPoint = wish('lesson point', {
  about: aboutPage,
  send: ({ docId, pageId, langId }, call) =>
    call(LESSON_POINT, { documentId: docId, pageId, pageLangId: String(langId) }),
});

/** `answer` is the JSON text of what was chosen. */
export type QuizAnswer = { docId: string; answerIndex: number; answer?: string };
export const quizAnswer = wish('quiz answer', {
  about: ({ docId }: QuizAnswer) => docId,
  send: ({ docId, answerIndex, answer }, call) =>
    call(QUIZZ_ANSWER, { documentId: docId, quizzAnswer: answerIndex, params: answer }),
  refused: reload,
});

type GameScore = { docId: string; pageId: string; langId?: string; score: number };

/** What the page after a game shows: the ranking, then the player's place in it. */
export function* loadBoards({ docId, pageId, langId }: Omit<GameScore, 'score'>): Saga {
  yield* put(
    documents.actions.requestLoadLeaderBoard(
      documents.leaderBoardRequest(docId),
      docId,
      10,
      Number(langId),
      'gameLeaderBoard',
    ),
  );
  yield* put(documents.actions.requestLoadMeRank(documents.rankRequest(docId), docId, pageId));
}

export const gameScore = fact('game score', {
  queue: ({ docId }: GameScore) => `game ${docId}`,
  send: ({ docId, pageId, langId, score }, call) =>
    call(ADD_GAME_SCORE, { documentId: docId, pageId, pageLangId: langId, score }),
  accepted: loadBoards,
});

/** English stands in where no language is known. */
export const DEFAULT_LANGUAGE = 2;

/** Whoever looks at an unpublished lesson earns nothing with it. */
export function* isDraft(docId: string, langId: number): Saga<boolean> {
  const lesson = yield* select(draft.selectors.lesson);
  return lesson.lessonId === docId && lesson.langId === langId && lesson.workflow === 'DRAFT';
}

export type Receivers = { userIds: readonly string[]; conversationIds: readonly string[] };

/** Sends one thing to several: a refusal keeps it from one of them only. The result is the first refusal, if there was one. */
export function* sendToAll(
  { userIds, conversationIds }: Receivers,
  send: (to: { userId?: string; conversationId?: string }) => Saga<CallResult>,
): Saga<CallResult> {
  let outcome: CallResult = success(undefined);
  for (const to of [
    ...userIds.map((userId) => ({ userId })),
    ...conversationIds.map((conversationId) => ({ conversationId })),
  ]) {
    const result = yield* send(to);
    if (!result.ok && outcome.ok) outcome = result;
  }
  return outcome;
}

/** Whoever tries again sends it twice to those who have it. */
export function* tellWhoLacksIt({ userIds, conversationIds }: Receivers): Saga {
  const isForSeveral = userIds.length + conversationIds.length > 1;
  yield* put(
    app.actions.requestSetBannerConfig({
      text: isForSeveral ? 'shared_with_some' : 'oops! something went wrong',
      type: 'info',
    }),
  );
}

export const sentDocument = fact('document sent', {
  send: ({ refId, ...receivers }: Receivers & { refId: string }, call: Call) =>
    sendToAll(receivers, (to) => call(SEND_DOCUMENT, { refId, ...to })),
  *accepted({ refId, userIds, conversationIds }) {
    Tracker.document.share('document', { docId: refId, conversationsIds: conversationIds, userIds });
    yield* put(app.actions.requestSetBannerConfig({ text: 'document_shared', type: 'info' }));
  },
  refused: tellWhoLacksIt,
  saysRefusal: true,
});
