/** The user's changes to documents, such as likes, quiz answers and scores. All are sent through the outbox. */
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

/** How long the app keeps showing e.g. a new like, even if a server response does not contain it yet. */
export const MAX_IN_FLIGHT_MS = 30_000;

/** Reloads a document after a like or other change. This also rolls back a change that the server has rejected. */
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
  // Language id 0 means all languages.
  send: ({ docId }, call) => call(READ_DOCUMENT, { documentId: docId, documentLangId: '0' }),
});

type Page = { docId: string; pageId: string; langId: number };
const pageKey = ({ docId, pageId, langId }: Page) => `${docId} ${pageId} ${langId}`;

export const readPage = wish('page read', {
  about: pageKey,
  send: ({ docId, pageId, langId }, call) => call(READ_PAGE, { documentId: docId, pageId, pageLangId: String(langId) }),
});

export const lessonPoint = wish('lesson point', {
  about: pageKey,
  send: ({ docId, pageId, langId }, call) =>
    call(LESSON_POINT, { documentId: docId, pageId, pageLangId: String(langId) }),
});

/** `answer` is the chosen answer as a JSON string. */
export type QuizAnswer = { docId: string; answerIndex: number; answer?: string };
export const quizAnswer = wish('quiz answer', {
  about: ({ docId }: QuizAnswer) => docId,
  send: ({ docId, answerIndex, answer }, call) =>
    call(QUIZZ_ANSWER, { documentId: docId, quizzAnswer: answerIndex, params: answer }),
  refused: reload,
});

type GameScore = { docId: string; pageId: string; langId?: string; score: number };

/** Loads the data for a game's results: the top ten and the user's own rank. */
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

/** The id of English, the fallback when no language is known. */
export const DEFAULT_LANGUAGE = 2;

/** True if the lesson is being previewed as a draft. Previews earn no points or scores. */
export function* isDraft(docId: string, langId: number): Saga<boolean> {
  const lesson = yield* select(draft.selectors.lesson);
  return lesson.lessonId === docId && lesson.langId === langId && lesson.workflow === 'DRAFT';
}

export type Receivers = { userIds: readonly string[]; conversationIds: readonly string[] };

/** Sends to each recipient, even after a failure. Returns the first failure, if any. */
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

/** Shows an error banner. With several recipients, the banner says that some may have received the document. */
export function* showShareFailure({ userIds, conversationIds }: Receivers): Saga {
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
  refused: showShareFailure,
  showsOwnError: true,
});
