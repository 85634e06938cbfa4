import { createSelector } from 'reselect';
import { without } from '@/src/core/objects';
import type { RouteName } from '@/src/core/routeNames';
import { action, createReducer } from '@/src/core/slice';
import type { ResultOf } from '@/src/services/graphql';
import type { BattleDocument, BattleType } from './battleDocument';
import type { BattleInstance, LoadedGame, Scores } from './battleInstance';
import type { GET_BATTLES_HISTORY, GET_USER_RANK } from './battles.graphql';
import type { RouteParams } from '@/src/state/navigation';
import { addReport, type PlayerScore, type ScoreReport } from './playerScore';

export type BattleRankEntry = ResultOf<
  typeof GET_USER_RANK
>['me']['gameStats']['userGlobalRank']['gameUserGlobalRanking'][number];
export type PlayedGameInstance = ResultOf<typeof GET_BATTLES_HISTORY>['me']['gameStats']['instanceHistory'][number];

/** The results of the latest search. `nextSkip` is the offset of the next page. */
type GameList = { ids: readonly string[]; nextSkip: number; search: string; isComplete: boolean };

/** Quizzes, polls, their games, scores and rankings. Cleared on logout. */
export type BattlesState = {
  battlesIds: Readonly<Record<BattleType, GameList>>;
  battlesById: Readonly<Record<string, BattleDocument>>;
  /** Unpublished versions of quizzes and polls, used only for an administrator's preview. */
  draftsById: Readonly<Record<string, BattleDocument>>;
  OCBattlesById: Readonly<Record<string, BattleInstance>>;
  /** Scores by game id, then by user id. */
  battlesScores: Readonly<Record<string, Scores>>;
  ranking: readonly BattleRankEntry[];
  /** The user's own entry in the global ranking, and the entries just above and below it. */
  rankingPreview: readonly BattleRankEntry[];
  /** Unused. The user's most recently finished games. */
  instanceHistory: readonly PlayedGameInstance[];
};

const NO_LIST: GameList = { ids: [], nextSkip: 0, search: '', isComplete: false };

export const initialState: BattlesState = {
  battlesIds: { battleQuiz: NO_LIST, poll: NO_LIST },
  battlesById: {},
  draftsById: {},
  OCBattlesById: {},
  battlesScores: {},
  ranking: [],
  rankingPreview: [],
  instanceHistory: [],
};

/** Request names. Pass one to `app.selectors.request` to get the request's loading state. */
export const battleRequest = (docId: string) => `load battle ${docId}`;
export const draftRequest = (docId: string) => `load battle draft ${docId}`;
export const gameRequest = (ocId: string) => `load game ${ocId}`;
export const gamesRequest = (docId: string) => `load games of ${docId}`;
export const listRequest = (type: BattleType) => `load battles ${type}`;
export const createRequest = (docId: string) => `create battle ${docId}`;
export const GO_TO_WEBVIEW = 'goToWebview';
export const LOAD_RANKING = 'load battle ranking';
export const LOAD_RANKING_PREVIEW = 'load battle ranking preview';
/** How many recent games the battle overview screen shows. */
export const HISTORY_PREVIEW = 3;

/** The screen that a new game opens above, and that its close button leads to. By default, the feed. */
export type CloseDestination = { name: RouteName; params?: RouteParams };

export type Challenge = {
  docId: string;
  userIds: readonly string[];
  conversationId?: string;
  goHome?: CloseDestination;
};
export type Opening = { docId: string; type: BattleType; ocId?: string };
export type ReportedScore = ScoreReport & { OCBattleId: string; type: BattleType; userId: string };

export const actions = {
  requestBattle: action('request battle', (docId: string, type: BattleType) => ({ docId, type })),
  requestBattleDraft: action('request battle draft', (docId: string, type: BattleType) => ({ docId, type })),
  /** Loads the next page of quizzes or polls. With `search`, loads the first page of a new search. */
  requestGetBattles: action('request battles', (type: BattleType, search?: string) => ({ type, search })),
  loadBattleSuccess: action('request battle success', (battle: BattleDocument) => ({ battle })),
  loadBattleDraftSuccess: action('request battle draft success', (battle: BattleDocument) => ({ battle })),
  loadBattlesSuccess: action(
    'request battles success',
    (type: BattleType, battles: readonly BattleDocument[], list: { skip: number } & Omit<GameList, 'ids'>) => ({
      type,
      battles,
      ...list,
    }),
  ),
  /** Creates a game against the given users and opens it. */
  requestCreateBattle: action<Challenge>('create OC battle'),
  requestGetOCBattle: action('get OC battle', (ocId: string) => ({ ocId })),
  requestOCsbyDocIds: action('get OC by docIds', (docIds: readonly string[]) => ({ docIds })),
  addOCBattles: action('create battle success', (games: readonly LoadedGame[]) => ({ games })),
  /** Records the conversation that a game was posted in. */
  setConversation: action('set battle conversation', (ocId: string, conversationId: string) => ({
    ocId,
    conversationId,
  })),
  /** Opens a quiz or poll. `ocId` (the game's id) is optional for a poll, because a poll has only one game. */
  requestGoToWebview: action<Opening>('direct webview'),
  requestUpdatePlayerScore: action<ReportedScore>('update user score'),
  /** Removes a score that the server rejected. Reloading the game then restores the server's score. */
  dropPlayerScore: action('drop user score', (ocId: string, userId: string) => ({ ocId, userId })),
  requestNotifyRead: action('read comment battle', (ocId: string, messageId: string, backEndId: string | null) => ({
    ocId,
    messageId,
    backEndId,
  })),
  postReference: action('post Reference', (conversationId: string, docId: string) => ({ conversationId, docId })),
  loadGlobalRanking: action('load global ranking'),
  loadGlobalRankingPreview: action('load global ranking preview'),
  globalRankingSuccess: action('global ranking success', (ranking: readonly BattleRankEntry[]) => ({ ranking })),
  globalRankingPreviewSuccess: action(
    'global ranking preview success',
    (rankingPreview: readonly BattleRankEntry[]) => ({ rankingPreview }),
  ),
  /** Unused. */
  loadHistory: action('load history', (limit: number) => ({ limit })),
  instanceHistorySuccess: action('instance history success', (instanceHistory: readonly PlayedGameInstance[]) => ({
    instanceHistory,
  })),
};

const byId = (battles: readonly BattleDocument[]) =>
  Object.fromEntries(battles.map((battle) => [battle.docId, battle]));

/**
 * Merges loaded scores, but keeps a local score that is further ahead: a stale response must not undo progress. In a
 * poll, however, a player may go back to an earlier question.
 */
function mergeScores(held: Scores = {}, { game, scores: loaded }: LoadedGame): Scores {
  const isBehind = (userId: string) => game.type !== 'poll' && (held[userId]?.position ?? 0) > loaded[userId]!.position;
  return { ...held, ...Object.fromEntries(Object.entries(loaded).filter(([userId]) => !isBehind(userId))) };
}

const changeGame = (
  state: BattlesState,
  ocId: string,
  change: (game: BattleInstance) => Partial<BattleInstance>,
): BattlesState => {
  const game = state.OCBattlesById[ocId];
  return game ? { ...state, OCBattlesById: { ...state.OCBattlesById, [ocId]: { ...game, ...change(game) } } } : state;
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadBattleSuccess, (state, { battle }) => ({
    ...state,
    battlesById: { ...state.battlesById, [battle.docId]: battle },
  }));
  on(actions.loadBattleDraftSuccess, (state, { battle }) => ({
    ...state,
    draftsById: { ...state.draftsById, [battle.docId]: battle },
  }));
  on(actions.loadBattlesSuccess, (state, { type, battles, skip, ...list }) => {
    const before = skip === 0 ? [] : state.battlesIds[type].ids;
    const ids = [...new Set([...before, ...battles.map(({ docId }) => docId)])];
    return {
      ...state,
      battlesIds: { ...state.battlesIds, [type]: { ...list, ids } },
      battlesById: { ...state.battlesById, ...byId(battles) },
    };
  });

  on(actions.addOCBattles, (state, { games }) => ({
    ...state,
    OCBattlesById: { ...state.OCBattlesById, ...Object.fromEntries(games.map(({ game }) => [game.ocId, game])) },
    battlesScores: {
      ...state.battlesScores,
      ...Object.fromEntries(
        games.map((loaded) => [loaded.game.ocId, mergeScores(state.battlesScores[loaded.game.ocId], loaded)]),
      ),
    },
  }));
  on(actions.setConversation, (state, { ocId, conversationId }) => changeGame(state, ocId, () => ({ conversationId })));
  on(actions.requestNotifyRead, (state, { ocId }) =>
    changeGame(state, ocId, ({ comments }) => ({
      comments: { ...comments, messages: comments.messages.map((message) => ({ ...message, read: true })) },
    })),
  );

  on(actions.requestUpdatePlayerScore, (state, { OCBattleId, type, userId, ...report }) => {
    if (!OCBattleId || !userId) return state;
    const scores = state.battlesScores[OCBattleId] ?? {};
    return {
      ...state,
      battlesScores: {
        ...state.battlesScores,
        [OCBattleId]: { ...scores, [userId]: addReport(scores[userId], type, report) },
      },
    };
  });
  on(actions.dropPlayerScore, (state, { ocId, userId }) => ({
    ...state,
    battlesScores: { ...state.battlesScores, [ocId]: without(state.battlesScores[ocId] ?? {}, userId) },
  }));

  on(actions.globalRankingSuccess, (state, { ranking }) => ({ ...state, ranking }));
  on(actions.globalRankingPreviewSuccess, (state, { rankingPreview }) => ({ ...state, rankingPreview }));
  on(actions.instanceHistorySuccess, (state, { instanceHistory }) => ({ ...state, instanceHistory }));
});

type Root = { battles: BattlesState };

const NO_IDS: readonly string[] = [];
const NO_SCORES: Scores = {};

const idsByDocument = createSelector([(state: Root) => state.battles.OCBattlesById], (games) => {
  const found: Record<string, string[]> = {};
  const ageOf = ({ creationDate, ocId }: BattleInstance) => `${creationDate ?? ''} ${ocId}`;
  const oldestFirst = Object.values(games).sort((one, other) => ageOf(one).localeCompare(ageOf(other)));
  for (const { ocId, docId } of oldestFirst) (found[docId] ??= []).push(ocId);
  return found;
});

export const selectors = {
  battleIds: (state: Root, type: BattleType) => state.battles.battlesIds[type].ids,
  list: (state: Root, type: BattleType) => state.battles.battlesIds[type],
  battlesById: (state: Root) => state.battles.battlesById,
  battleById: (state: Root, docId: string): BattleDocument | undefined => state.battles.battlesById[docId],
  draftById: (state: Root, docId: string): BattleDocument | undefined => state.battles.draftsById[docId],
  OCBattleById: (state: Root, ocId: string): BattleInstance | undefined => state.battles.OCBattlesById[ocId],
  /** For a quiz or poll (`docId`), returns the ids of its cached games (`ocId`), oldest first. */
  docByOcIds: (state: Root, docId: string): readonly string[] => idsByDocument(state)[docId] ?? NO_IDS,
  OCBattleScoreById: (state: Root, ocId: string) => state.battles.battlesScores[ocId] ?? NO_SCORES,
  playerScore: (state: Root, ocId: string, userId: string | null): PlayerScore | undefined =>
    state.battles.battlesScores[ocId]?.[userId ?? ''],
  gameUserGlobalRanking: (state: Root) => state.battles.ranking,
  gameUserGlobalRankingPreview: (state: Root) => state.battles.rankingPreview,
  instanceHistory: (state: Root) => state.battles.instanceHistory,
  instanceHistoryPreview: createSelector([(state: Root) => state.battles.instanceHistory], (history) =>
    history.slice(0, HISTORY_PREVIEW),
  ),
};
