import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { BATTLE_MESSAGE_TYPES, readGameMessage, writeGameMessage } from '@/common/components/hostedPage/gameBridge';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import * as document from '@/features/content/data/document';
import { useGameScore, useLeaderBoard } from '@/features/content/data/useDocumentActions';
import * as meProfile from '@/features/people/data/meProfile';
import type { HostedPageHandle } from '@/common/components/hostedPage/HostedPage';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { useLang } from '@/src/state/useLang';
import type { Lesson } from '../../data/catalogue';

export type GameData = { url?: string } & Readonly<Record<string, unknown>>;

const BONUSES = { comboBonus: true, comboAccumulationBonus: true, timerBonus: true };
/** The delay between sending the results to the game and clearing the leaderboard for the next round. */
const CLEAR_RESULTS_DELAY_MS = 800;

/** The message bridge to a hosted game: sends its configuration and the user's rank, and records its scores. */
export function useGamePage(
  { data, lesson, docId = '', pageId = '' }: PageTemplateProps<GameData | undefined, Lesson>,
  exit: () => void,
) {
  const page = useRef<HostedPageHandle>(null);
  const { lang } = useLang();
  const { pic } = useSelect(meProfile.selectors.profile);
  const dispatch = useAppDispatch();
  const { requestAddGameScore } = useGameScore();
  const {
    leaderBoard,
    meRankLeaderBoard: myRank,
    meCurrentRank,
    requestLoadMeRank,
    requestClearBoards,
  } = useLeaderBoard(docId);
  const hasFailed = useSelect(app.selectors.request, document.rankRequest(docId)).fail;
  // True once the user's rank has loaded. Kept here, because the store clears the rank between rounds.
  const [hasRank, setHasRank] = useState(false);
  if (myRank && !hasRank) setHasRank(true);
  const isRankKnown = hasRank || hasFailed;
  const isConfigRequestPending = useRef(false);
  const [isPlaying, setPlaying] = useState(false);
  const postToGame = (type: string, content: unknown) => page.current?.send(writeGameMessage(type, content));
  const sendResults = () => postToGame(BATTLE_MESSAGE_TYPES.set.results, { userScore: myRank, leaderBoard });

  const begin = useEffectEvent(() => {
    requestClearBoards();
    requestLoadMeRank(pageId);
  });
  useEffect(() => begin(), []);

  function configure() {
    isConfigRequestPending.current = !isRankKnown;
    if (!isRankKnown) return;
    const { rank = 0, highestScore = 0 } = hasRank ? meCurrentRank : {};
    const settings = {
      bonusConfig: BONUSES,
      designConfig: { background: lesson?.picCover },
      userConfig: { pic, lang, rank, highestScore },
    };
    postToGame(BATTLE_MESSAGE_TYPES.set.configuration, { ...data, ...settings });
    setPlaying(true);
    requestClearBoards();
  }
  const answerPending = useEffectEvent(configure);
  useEffect(() => {
    if (isRankKnown && isConfigRequestPending.current) answerPending();
  }, [isRankKnown]);

  const finish = useEffectEvent(sendResults);
  const hasResults = myRank !== undefined && leaderBoard !== undefined;
  useEffect(() => {
    if (!hasResults) return undefined;
    finish();
    const timer = setTimeout(requestClearBoards, CLEAR_RESULTS_DELAY_MS);
    return () => clearTimeout(timer);
  }, [hasResults, myRank, leaderBoard, requestClearBoards]);

  function onMessage(text: string) {
    const message = readGameMessage(text);
    if (message?.type === BATTLE_MESSAGE_TYPES.get.configuration) configure();
    else if (message?.type === BATTLE_MESSAGE_TYPES.get.results && hasResults) sendResults();
    else if (message?.type === BATTLE_MESSAGE_TYPES.set.score) keepScore(message.data);
    else if (message?.type === BATTLE_MESSAGE_TYPES.exit) exit();
  }
  function keepScore(reported: unknown) {
    const score = Number((reported as { score?: unknown } | undefined)?.score ?? Number.NaN);
    if (!Number.isFinite(score) || !lesson) return;
    requestAddGameScore(lesson.langId, docId, pageId, score);
    // Mark the game's page as read, except in a preview (a lesson with a `workflow`).
    if (!lesson.workflow) dispatch(document.actions.requestReadPage(docId, pageId, lesson.langId));
  }
  return { page, onMessage, isPlaying };
}
