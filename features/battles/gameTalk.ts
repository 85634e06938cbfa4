import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { BATTLE_MESSAGE_TYPES, readGameMessage, writeGameMessage } from '@/common/components/hostedPage/gameBridge';
import { APP_STYLE } from '@/common/components/theme/theme';
import type { HostedPageHandle } from '@/common/components/hostedPage/HostedPage';
import { isRecord } from '@/src/core/objects';
import type { BattleDocument } from './data/battleDocument';
import { type ScoreReport, toNumber } from './data/playerScore';

type Talk = {
  /** What the page plays; nothing until all of it is known. */
  configuration?: object;
  /** How everybody stands. The page hears of every change. */
  results: object;
  onScore: (report: ScoreReport & { userId?: string }) => void;
  /** The page wants to know how everybody stands: it has been told already, and there may be news. */
  onResultsWanted?: () => void;
  onEnd: (wishes: { wantsAnother: boolean }) => void;
};

/** What the page gets of a quiz or a poll, with the app's colours and the person who plays. */
export const toConfiguration = ({ battleTemplate, title }: BattleDocument, userConfig: object, more: object = {}) => ({
  ...battleTemplate,
  designConfig: { accentColor: APP_STYLE.$accentColor, accentLightColor: APP_STYLE.$accentLightColor },
  userConfig,
  ...more,
  title,
});

const { get, set, completed, exit } = BATTLE_MESSAGE_TYPES;

function readReport(data: Record<string, unknown>): ScoreReport & { userId?: string } {
  const { userId, score, bonus, penalty, position } = data;
  const isId = typeof userId === 'string' || typeof userId === 'number';
  return {
    userId: isId && userId ? String(userId) : undefined,
    score: toNumber(score),
    bonus: toNumber(bonus),
    penalty: toNumber(penalty),
    position,
  };
}

/** The app's side of the talk with the page on which a quiz or a poll is played. */
export function useGameTalk({ configuration, results, onScore, onResultsWanted, onEnd }: Talk) {
  const page = useRef<HostedPageHandle>(null);
  const send = (type: string, data: unknown) => page.current?.send(writeGameMessage(type, data));
  /** How often the page has asked what it should play, and how often it was told. A page that the phone has loaded again asks anew. */
  const [asked, setAsked] = useState(0);
  const told = useRef(0);
  const configure = useEffectEvent(() => {
    if (told.current === asked) return;
    told.current = asked;
    send(set.configuration, configuration);
  });
  const isKnown = configuration !== undefined;
  useEffect(() => {
    if (isKnown) configure();
  }, [isKnown, asked]);
  const [isPlaying, setPlaying] = useState(false);
  if (!isPlaying && isKnown && asked > 0) setPlaying(true);

  const tellResults = useEffectEvent(() => send(set.results, results));
  useEffect(() => {
    if (isPlaying) tellResults();
  }, [isPlaying, results]);

  function hear(text: string) {
    const { type, data } = readGameMessage(text) ?? {};
    if (type === get.configuration) setAsked((count) => count + 1);
    else if (type === get.results) {
      send(set.results, results);
      onResultsWanted?.();
    } else if (type === set.score && isRecord(data)) onScore(readReport(data));
    else if (type === exit) onEnd({ wantsAnother: false });
    else if (type === completed) onEnd({ wantsAnother: isRecord(data) && data.proposeGames === true });
  }
  return { page, hear, isPlaying };
}
