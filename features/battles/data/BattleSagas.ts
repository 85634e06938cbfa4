import * as conversation from '@/features/chat/data/conversation';
import * as conversations from '@/features/chat/data/conversations';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { type CallResult, fail, NOT_FOUND, success } from '@/src/core/callResult';
import { NavigationService } from '@/src/core/NavigationService';
import { call, delay, put, race, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, type Handler, latest, latestBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { receivedLength } from '@/src/services/normalizeResponse';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import { save } from '@/src/state/changes';
import { submit } from '@/src/state/forms';
import * as navigation from '@/src/state/navigation';
import { NO_INTERNET } from '@/src/state/network';
import { markCommentsRead, type NewBattle, newBattle, postBattle } from './battleChanges';
import { toBattleDocument } from './battleDocument';
import type { LoadedGame } from './battleInstance';
import {
  actions,
  battleRequest,
  type CloseDestination,
  createRequest,
  draftRequest,
  gameRequest,
  gamesRequest,
  GO_TO_WEBVIEW,
  listRequest,
  LOAD_RANKING,
  LOAD_RANKING_PREVIEW,
  selectors,
} from './battles';
import {
  GET_BATTLE,
  GET_BATTLE_DRAFT,
  GET_BATTLES,
  GET_BATTLES_HISTORY,
  GET_MARKET_TAG,
  GET_USER_RANK,
} from './battles.graphql';
import { loadGames } from './loadGames';
import { reportScore } from './reportScore';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

const PAGE_SIZE = 50;
/** Opening a poll blocks the UI. After this time, the UI is unblocked and an error is shown. */
const POLL_GAME_TIMEOUT_MS = 10_000;

/** Like `withRequest`, but ignores the action while a request with the same name is in flight. */
const withDedupedRequest = <A>(
  nameOf: (action: A) => string,
  options: Parameters<typeof withRequest>[1],
  saga: Handler<A>,
) => {
  const run = withRequest(nameOf, options, saga);
  return function* (action: A): Saga {
    const { started, done } = yield* select(app.selectors.request, nameOf(action));
    if (!started || done) yield* call(run, action);
  };
};

/** Creates a game. After a network error, its outbox entry is kept, so that a retry does not create a second game. */
function* createGame(about: string, content: NewBattle): Saga<CallResult<LoadedGame>> {
  const made = yield* submit(newBattle, about, content);
  if (!made.ok && !made.retry) yield* put(newBattle.write(about));
  return made;
}

/** Loads the game that holds all votes of a poll. Undefined if nobody has opened the poll yet. */
function* loadPollGame(docId: string): Saga<CallResult<string | undefined>> {
  const found = yield* loadGames({ docIds: [docId] });
  return found.ok ? success((yield* select(selectors.docByOcIds, docId))[0]) : found;
}

/** Returns the id of the game that holds all votes of a poll. Creates the game if there is none. */
function* findPollGame(docId: string): Saga<CallResult<string>> {
  const found = yield* loadPollGame(docId);
  if (!found.ok) return found;
  if (found.data) return success(found.data);
  // A poll opened by a link is not in the store yet. Loading it also shows whether it still exists.
  if (!(yield* select(selectors.battleById, docId)))
    yield* call(BattleSagas.requestBattle, actions.requestBattle(docId, 'poll'));
  const poll = yield* select(selectors.battleById, docId);
  if (!poll) return fail((yield* select(app.selectors.request, battleRequest(docId))).message ?? NOT_FOUND);
  const made = yield* createGame(docId, {
    docId,
    title: poll.title,
    type: 'poll',
    userIds: [],
    myId: yield* select(me.selectors.userId),
  });
  if (!made.ok) return made;
  // Another user may have created a game at the same time. Load both: everybody has to take the same one.
  const opened = yield* loadPollGame(docId);
  return opened.ok ? success(opened.data ?? made.data.game.ocId) : opened;
}

/** Checks the conversation to post a challenge in. Returns undefined if an opponent is not a member of it. */
function* sharedConversation(
  conversationId: string | undefined,
  opponentIds: readonly string[],
): Saga<string | undefined> {
  const members = conversationId
    ? (yield* select(conversations.selectors.conversationById, conversationId))?.users
    : undefined;
  const lacksOpponent =
    members && opponentIds.some((opponentId) => !members.some(({ userId }) => userId === opponentId));
  return lacksOpponent ? undefined : conversationId;
}

/** Whether the user is still on this quiz's intro screen or player picker, waiting for the game to open. */
function isWaitingForGame(quizId: string): boolean {
  const { name, params } = NavigationService.getCurrentRoute() ?? {};
  const { docId } = { ...params } as { docId?: string | number };
  return name === undefined || (['battleIntro', 'battleSelectPlayer'].includes(name) && String(docId) === quizId);
}

export class BattleSagas {
  static requestBattle = withDedupedRequest(
    ({ payload }: Request<'requestBattle'>) => battleRequest(payload.docId),
    {},
    function* ({ payload: { docId, type } }: Request<'requestBattle'>): Saga<CallResult> {
      const result = yield* AuthService.getService().query(GET_BATTLE[type] as typeof GET_BATTLE.poll, {
        ids: [docId],
      });
      if (!result.ok) return result;
      const [battle] = result.data.documents;
      if (!battle) return fail(NOT_FOUND);
      yield* put(actions.loadBattleSuccess(toBattleDocument(battle)));
      return result;
    },
  );

  static requestBattleDraft = withDedupedRequest(
    ({ payload }: Request<'requestBattleDraft'>) => draftRequest(payload.docId),
    {},
    function* ({ payload: { docId, type } }: Request<'requestBattleDraft'>): Saga<CallResult> {
      const result = yield* AuthService.getService().query(GET_BATTLE_DRAFT[type] as typeof GET_BATTLE_DRAFT.poll, {
        ids: [Number(docId)],
      });
      if (!result.ok) return result;
      const versions = result.data.admin.documents[0]?.versions ?? [];
      const wanted = (yield* select(meProfile.selectors.profile)).langId;
      const draft = versions.find((version) => String(version.langId) === String(wanted)) ?? versions[0];
      if (!draft) return fail(NOT_FOUND);
      yield* put(actions.loadBattleDraftSuccess(toBattleDocument(draft)));
      return result;
    },
  );

  /** Loads a page of quizzes or polls. The old results stay in the store until a new search has been answered. */
  static *requestBattles({ payload: { type, search } }: Request<'requestGetBattles'>): Saga<CallResult> {
    const list = yield* select(selectors.list, type);
    const page = { skip: search === undefined ? list.nextSkip : 0, search: search ?? list.search };
    const result = yield* AuthService.getService().query(GET_BATTLES[type] as typeof GET_BATTLES.poll, {
      ...page,
      limit: PAGE_SIZE,
    });
    if (!result.ok) return result;
    const { documents } = result.data;
    const received = receivedLength(documents);
    yield* put(
      actions.loadBattlesSuccess(type, documents.map(toBattleDocument), {
        ...page,
        nextSkip: page.skip + received,
        // A page may lack some quizzes, e.g. withdrawn ones, so only an empty page or a short list is the end.
        isComplete: received === 0 || page.skip + received < PAGE_SIZE / 2,
      }),
    );
    return result;
  }

  static createBattle = withDedupedRequest(
    ({ payload }: Request<'requestCreateBattle'>) => createRequest(payload.docId),
    {},
    function* ({
      payload: { docId, userIds, conversationId, goHome },
    }: Request<'requestCreateBattle'>): Saga<CallResult> {
      const myId = yield* select(me.selectors.userId);
      const opponentIds = userIds.filter((userId) => userId !== myId);
      if (!myId || opponentIds.length === 0) return fail('no opponents');
      const { title = '', battleConfig } = (yield* select(selectors.battleById, docId)) ?? {};
      const players = [...opponentIds, myId];
      const made = yield* createGame([docId, ...players].join(' '), {
        docId,
        title,
        type: battleConfig?.type,
        userIds: players,
        myId,
      });
      if (!made.ok) return made;
      yield* put(actions.addOCBattles([made.data]));
      const { ocId } = made.data.game;
      Tracker.battle.create('battle', { ocId, userIds: players, docId });
      const sharedId = yield* sharedConversation(conversationId, opponentIds);
      yield* save(postBattle, { ocId, title, opponentIds, conversationId: sharedId });
      // Open the game only if the user is still waiting for it, and has not moved on to another screen.
      if (isWaitingForGame(docId)) {
        const feed: CloseDestination = { name: NavigationService.hasRoute('home') ? 'home' : 'appDrawer' };
        const below: CloseDestination = sharedId
          ? { name: 'conversationRoom', params: { conversationId: sharedId } }
          : (goHome ?? feed);
        // This closes the screens that led to the game. Returning to them would invite the user to start it again.
        yield* put(navigation.actions.navigate(below.name, below.params));
        yield* put(navigation.actions.navigate('battleWebview', { docId, ocId, type: 'battleQuiz' }));
      }
      return made;
    },
  );

  static getOCBattle = withDedupedRequest(
    ({ payload }: Request<'requestGetOCBattle'>) => gameRequest(payload.ocId),
    {},
    function* ({ payload: { ocId } }: Request<'requestGetOCBattle'>): Saga<CallResult> {
      const found = yield* loadGames({ ocIds: [ocId] });
      if (!found.ok || found.data.length > 0) return found;
      return fail(NOT_FOUND);
    },
  );

  static getOCsbyDocIds = withDedupedRequest(
    ({ payload }: Request<'requestOCsbyDocIds'>) => gamesRequest(payload.docIds.join(' ')),
    {},
    ({ payload: { docIds } }: Request<'requestOCsbyDocIds'>) => loadGames({ docIds: [...docIds] }),
  );

  /** Opens a cached game immediately; otherwise finds or creates the game first. */
  static *requestGoToWebview(action: Request<'requestGoToWebview'>): Saga {
    const { docId, type, ocId = (yield* select(selectors.docByOcIds, docId))[0] } = action.payload;
    if (ocId) yield* put(navigation.actions.navigate('battleWebview', { docId, ocId, type }));
    else yield* call(BattleSagas.findAndOpen, action);
  }

  private static findAndOpen = withDedupedRequest(
    () => GO_TO_WEBVIEW,
    { lockUI: true, loader: true },
    function* ({ payload: { docId, type } }: Request<'requestGoToWebview'>): Saga<CallResult> {
      const isStillThere = NavigationService.captureFocusedScreen();
      const { found } = yield* race({ found: call(findPollGame, docId), timeout: delay(POLL_GAME_TIMEOUT_MS) });
      if (found && !found.ok && found.error === NOT_FOUND)
        yield* put(app.actions.requestSetBannerConfig({ type: 'normal', text: 'poll_gone' }));
      if (!found) yield* put(app.actions.requestSetBannerConfig({ type: 'normal', text: NO_INTERNET }));
      if (!found?.ok) {
        // The poll can't be opened. If its link launched the app, replace the loading screen with the main screen.
        if ((NavigationService.getCurrentRoute()?.name ?? 'loading') === 'loading')
          yield* put(navigation.actions.navigate('appStack'));
        return found ?? fail('timeout');
      }
      if (isStillThere()) yield* put(navigation.actions.navigate('battleWebview', { docId, ocId: found.data, type }));
      return found;
    },
  );

  static *notifyRead({ payload: { ocId, messageId, backEndId } }: Request<'requestNotifyRead'>): Saga {
    const game = yield* select(selectors.OCBattleById, ocId);
    if (game?.comments.conversationId)
      yield* save(markCommentsRead, { conversationId: game.comments.conversationId, messageId, backEndId });
  }

  /** Posts a poll as a chat message, which appears at once and is sent when the device is online. */
  static *postReference({ payload: { conversationId, docId } }: Request<'postReference'>): Saga {
    const { title, type = 'poll' } = (yield* select(selectors.battleById, docId)) ?? {};
    yield* put(conversation.actions.sendReference(conversationId, { refId: docId, notion: 'Doc', type, title }));
  }

  /** Loads the ranking of the user's country. With `rankRange` 2, only the players within 2 ranks of the user. */
  private static *loadRanking(rankRange?: number): Saga<CallResult> {
    const markets = yield* AuthService.getService().query(GET_MARKET_TAG);
    if (!markets.ok) return markets;
    const userTagIds = markets.data.me.tags.map(({ tagId }) => Number(tagId));
    const result = yield* AuthService.getService().query(GET_USER_RANK, { userTagIds, rankRange });
    if (!result.ok) return result;
    const ranking = result.data.me.gameStats.userGlobalRank.gameUserGlobalRanking;
    yield* put(rankRange ? actions.globalRankingPreviewSuccess(ranking) : actions.globalRankingSuccess(ranking));
    return result;
  }

  static *loadHistory({ payload: { limit } }: Request<'loadHistory'>): Saga {
    const result = yield* AuthService.getService().query(GET_BATTLES_HISTORY, { limit });
    if (result.ok) yield* put(actions.instanceHistorySuccess(result.data.me.gameStats.instanceHistory));
  }

  static *loop(): Saga {
    yield* watch(
      every(actions.requestBattle, BattleSagas.requestBattle),
      every(actions.requestBattleDraft, BattleSagas.requestBattleDraft),
      latestBy(
        actions.requestGetBattles,
        ({ payload }) => payload.type,
        withRequest(({ payload }) => listRequest(payload.type), {}, BattleSagas.requestBattles),
      ),
      every(actions.requestCreateBattle, BattleSagas.createBattle),
      every(actions.requestGetOCBattle, BattleSagas.getOCBattle),
      every(actions.requestOCsbyDocIds, BattleSagas.getOCsbyDocIds),
      every(actions.requestGoToWebview, BattleSagas.requestGoToWebview),
      every(actions.requestNotifyRead, BattleSagas.notifyRead),
      every(actions.requestUpdatePlayerScore, ({ payload }) => reportScore(payload)),
      every(actions.postReference, BattleSagas.postReference),
      latest(actions.loadHistory, BattleSagas.loadHistory),
      latest(
        actions.loadGlobalRanking,
        withRequest(LOAD_RANKING, {}, () => BattleSagas.loadRanking()),
      ),
      latest(
        actions.loadGlobalRankingPreview,
        withRequest(LOAD_RANKING_PREVIEW, {}, () => BattleSagas.loadRanking(1)),
      ),
    );
  }
}
