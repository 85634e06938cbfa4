import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useSelect, useSend } from '@/common/components/connected';
import { BATTLE_MESSAGE_TYPES, readGameMessage, writeGameMessage } from '@/common/components/gameBridge';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import * as document from '@/features/content/data/document';
import { useDocumentActions, useGameScore, useLeaderBoard } from '@/features/content/data/useDocumentActions';
import * as meProfile from '@/features/people/data/meProfile';
import type { WebPageHandle } from '@/platform/WebPage.types';
import * as app from '@/src/state/app';
import { useLang } from '@/src/state/useLang';
import type { Lesson } from '../../data/catalogue';

export type GameData = { url?: string } & Readonly<Record<string, unknown>>;

const BONUSES = { comboBonus: true, comboAccumulationBonus: true, timerBonus: true };
/** Milliseconds until the next results may come. */
const PAUSE = 800;

/** Answers a lesson's game: its settings, the player's place, and the scores that it reports. */
export function useGamePage({ data, lesson, docId = '', pageId = '' }: PageTemplateProps<GameData | undefined, Lesson>, exit: () => void) {
  const page = useRef<Pick<WebPageHandle, 'send'>>(null);
  const { lang } = useLang();
  const { pic } = useSelect(meProfile.selectors.profile);
  const { langId } = useDocumentActions(docId);
  const send = useSend();
  const { requestAddGameScore } = useGameScore();
  const { leaderBoard, meRankLeaderBoard: myRank, requestLoadMeRank, requestClearBoards } = useLeaderBoard(docId);
  const hasFailed = useSelect(app.selectors.request, document.rankRequest(docId)).fail;
  /** How often the page has asked for its settings, and how often it was answered. */
  const [asked, setAsked] = useState(0);
  const answered = useRef(0);
  const tell = (type: string, content: unknown) => page.current?.send(writeGameMessage(type, content));
  const tellResults = () => tell(BATTLE_MESSAGE_TYPES.set.results, { userScore: myRank, leaderBoard });

  const begin = useEffectEvent(() => {
    requestClearBoards();
    requestLoadMeRank(pageId);
  });
  useEffect(() => begin(), []);

  // A question that came before this lesson's rank is answered once it is there, or cannot be had.
  const configure = useEffectEvent(() => {
    if (answered.current === asked) return;
    answered.current = asked;
    const { rank = 0, highestScore = 0 } = myRank ?? {};
    const settings = { bonusConfig: BONUSES, designConfig: { background: lesson?.picCover }, userConfig: { pic, lang, rank, highestScore } };
    tell(BATTLE_MESSAGE_TYPES.set.configuration, { ...data, ...settings });
    requestClearBoards();
  });
  const isRankKnown = myRank !== undefined || hasFailed;
  useEffect(() => {
    if (isRankKnown) configure();
  }, [asked, isRankKnown]);

  const finish = useEffectEvent(tellResults);
  const hasResults = myRank !== undefined && leaderBoard !== undefined;
  useEffect(() => {
    if (!hasResults) return undefined;
    finish();
    const timer = setTimeout(requestClearBoards, PAUSE);
    return () => clearTimeout(timer);
  }, [hasResults, requestClearBoards]);

  function hear(text: string) {
    const message = readGameMessage(text);
    if (message?.type === BATTLE_MESSAGE_TYPES.get.configuration) setAsked((count) => count + 1);
    else if (message?.type === BATTLE_MESSAGE_TYPES.get.results && hasResults) tellResults();
    else if (message?.type === BATTLE_MESSAGE_TYPES.set.score) keepScore(message.data);
    else if (message?.type === BATTLE_MESSAGE_TYPES.exit) exit();
  }
  function keepScore(reported: unknown) {
    const score = Number((reported as { score?: unknown } | undefined)?.score ?? Number.NaN);
    // A preview leaves no traces.
    if (!Number.isFinite(score) || lesson?.workflow === 'DRAFT') return;
    requestAddGameScore(langId, docId, pageId, score);
    // The game lies over the whole player, which never comes to rest on this page.
    send(document.actions.requestReadPage(docId, pageId, langId));
  }
  return { page, hear };
}
