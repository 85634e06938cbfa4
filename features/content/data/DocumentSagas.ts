import type { CallResult } from '@/src/core/callResult';
import type { Action, AnyCreator } from '@/src/core/slice';
import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latestBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { pendingChangesSince, save } from '@/src/state/changes';
import * as navigation from '@/src/state/navigation';
import { actions } from './document';
import { GET_DOCUMENTS } from './document.graphql';
import {
  bookmark,
  DEFAULT_LANGUAGE,
  gameScore,
  isDraft,
  lessonPoint,
  like,
  loadBoards,
  MAX_IN_FLIGHT_MS,
  quizAnswer,
  readDocument,
  readPage,
  sentDocument,
} from './documentChanges';
import { GET_GAME_PROGRESS, GET_LEADERBOARD, GET_ME_HISTORY, GET_ME_RANK } from './gameBoards.graphql';
import * as preview from './preview';
import type { DocumentWithStatus } from './types';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** Runs `load` for each `request` action. A new action with the same `requestName` cancels the running load. */
function named<P extends { requestName: string }>(request: AnyCreator<P>, load: (payload: P) => Saga<CallResult>) {
  const nameOf = ({ payload }: Action<P>) => payload.requestName;
  return latestBy(
    request,
    nameOf as never,
    withRequest(nameOf, {}, ({ payload }: Action<P>) => load(payload)) as never,
  );
}

export class DocumentSagas {
  static *getDocument({ payload: { refId } }: Request<'getDocument'>): Saga {
    const result = yield* AuthService.getService().query(GET_DOCUMENTS, { refIds: [refId] });
    const document = result.ok ? result.data.documents[0] : undefined;
    if (document) yield* put(actions.setDocument(refId, document));
  }

  static *getDocuments({ payload: { refIds } }: Request<'getDocuments'>): Saga {
    const result = yield* AuthService.getService().query(GET_DOCUMENTS, { refIds: [...refIds] });
    if (result.ok)
      for (const document of result.data.documents) yield* put(actions.setDocument(document.docId, document));
  }

  static *vote({ payload }: Request<'requestVote'>): Saga {
    yield* put(actions.incVote(payload));
    yield* save(like, { docId: String(payload.docId), isLiked: !payload.voteStatus });
  }

  static *bookmark({ payload }: Request<'requestBookmark'>): Saga {
    yield* put(actions.incBookmark(payload));
    yield* save(bookmark, { docId: String(payload.docId), isKept: !payload.bookmarkStatus });
  }

  /** Shows the user's latest likes and bookmarks again after a load: the response may be older than these changes. */
  static *reapplyChanges(documents: readonly DocumentWithStatus[]): Saga {
    const since = Date.now() - MAX_IN_FLIGHT_MS;
    const [likes, bookmarks] = [yield* pendingChangesSince(like, since), yield* pendingChangesSince(bookmark, since)];
    for (const { docId } of documents) {
      if (likes[docId]) yield* put(actions.incVote({ docId, voteStatus: !likes[docId].isLiked }));
      if (bookmarks[docId]) yield* put(actions.incBookmark({ docId, bookmarkStatus: !bookmarks[docId].isKept }));
    }
  }

  static *readPage({ payload }: Request<'requestReadPage'>): Saga {
    yield* save(readPage, payload);
  }

  static *readDocument({ payload: { docId } }: Request<'requestReadDocument'>): Saga {
    yield* save(readDocument, { docId });
  }

  static *pointLesson({ payload: { docId, pageId, langId } }: Request<'requestIncScore'>): Saga {
    const page = { docId, pageId, langId: langId || DEFAULT_LANGUAGE };
    if (!(yield* isDraft(docId, page.langId))) yield* save(lessonPoint, page);
  }

  /** Records the answer to a quiz card. Also updates the document's preview, from which the card reads the answer. */
  static *setQuizzAnswer({ payload: { docId, answer, answerIndex } }: Request<'setQuizzAnswer'>): Saga {
    const params = answer ? JSON.stringify(answer) : undefined;
    const document = yield* select(preview.selectors.documentById, docId);
    if (document)
      yield* put(
        preview.actions.setDocument(docId, {
          ...document,
          me: { ...document.me, quizzAnswer: answerIndex, quizzAnswerParams: params },
        }),
      );
    yield* save(quizAnswer, { docId, answerIndex, answer: params });
  }

  static *addGameScore({ payload: { docId, pageId, langId, score } }: Request<'requestAddGameScore'>): Saga {
    yield* put(actions.addGameScore(docId, pageId, score));
    if (!docId || !pageId) return;
    const game = { docId, pageId, langId: langId === undefined ? undefined : String(langId) };
    if (yield* isDraft(docId, Number(langId) || DEFAULT_LANGUAGE)) yield* loadBoards(game);
    else yield* save(gameScore, { ...game, score: Number(score) });
  }

  static *shareDocument({ payload: { id } }: Request<'requestShareDocument'>): Saga {
    if (id)
      yield* put(navigation.actions.navigate('shareDocument', { refId: id, allowGroups: true, allowRecent: true }));
  }

  static *sendDocument({
    payload: { userIds = [], refId, conversationsIds = [] },
  }: Request<'requestSendDocument'>): Saga {
    yield* save(sentDocument, { refId, userIds, conversationIds: conversationsIds });
  }

  /** The game whose global ranking was requested last. Late responses for other games are dropped. */
  private static rankedGame = '';

  static loadLeaderBoard = named(actions.requestLoadLeaderBoard, function* ({ lessonId, limit, langId, destination }) {
    const isGlobal = destination === 'gameProgressGlobalRanking';
    if (isGlobal) DocumentSagas.rankedGame = lessonId;
    const result = yield* AuthService.getService().query(GET_LEADERBOARD, {
      lessonId,
      limit,
      langId: Number(langId) || DEFAULT_LANGUAGE,
    });
    if (result.ok && destination === 'gameLeaderBoard') yield* put(actions.loadLeaderBoardSuccess(result.data));
    if (result.ok && isGlobal && DocumentSagas.rankedGame === lessonId)
      yield* put(actions.globalRankingSuccess(result.data));
    return result;
  });

  static loadMeRank = named(actions.requestLoadMeRank, function* ({ docId, pageId }) {
    const result = yield* AuthService.getService().query(GET_ME_RANK, { documentId: Number(docId) });
    if (result.ok) yield* put(actions.loadMeRankSuccess(result.data, docId, pageId));
    return result;
  });

  static loadMeGameHistory = named(actions.requestLoadMeGameHistory, function* ({ docId, limit }) {
    const result = yield* AuthService.getService().query(GET_ME_HISTORY, { documentId: Number(docId), limit });
    if (result.ok) yield* put(actions.loadMeGameHistorySuccess(result.data, docId));
    return result;
  });

  static loadGameProgress = named(actions.requestLoadGameProgress, function* ({ tagIds }) {
    const result = yield* AuthService.getService().query(GET_GAME_PROGRESS, { tagIds: tagIds && [...tagIds] });
    if (result.ok) yield* put(actions.loadGameProgressSuccess(result.data));
    return result;
  });

  static *loop(): Saga {
    yield* watch(
      every(actions.getDocument, DocumentSagas.getDocument),
      every(actions.getDocuments, DocumentSagas.getDocuments),
      every(actions.requestVote, DocumentSagas.vote),
      every(actions.requestBookmark, DocumentSagas.bookmark),
      every(actions.addDocument, ({ payload }) => DocumentSagas.reapplyChanges([payload.document])),
      every([actions.addDocumentList, preview.actions.setDocumentsSuccess], ({ payload }) =>
        DocumentSagas.reapplyChanges(payload.documents),
      ),
      every(actions.requestReadPage, DocumentSagas.readPage),
      every(actions.requestReadDocument, DocumentSagas.readDocument),
      every(actions.requestSendDocument, DocumentSagas.sendDocument),
      every(actions.requestShareDocument, DocumentSagas.shareDocument),
      every(actions.requestIncScore, DocumentSagas.pointLesson),
      every(actions.setQuizzAnswer, DocumentSagas.setQuizzAnswer),
      every(actions.requestAddGameScore, DocumentSagas.addGameScore),
      DocumentSagas.loadLeaderBoard,
      DocumentSagas.loadMeRank,
      DocumentSagas.loadMeGameHistory,
      DocumentSagas.loadGameProgress,
    );
  }
}
