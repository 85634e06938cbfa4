import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { BATTLE_MESSAGE_TYPES, readGameMessage, writeGameMessage } from '@/common/components/hostedPage/gameBridge';
import { APP_STYLE } from '@/common/components/theme/theme';
import type { HostedPageHandle } from '@/common/components/hostedPage/HostedPage';
import { isRecord } from '@/src/core/objects';
import type { BattleDocument } from './data/battleDocument';
import { type ScoreReport, toNumber } from './data/playerScore';

type GameBridgeOptions = {
  /** The configuration for the web page that runs the game. Undefined until all of it has loaded. */
  configuration?: object;
  /** All players' scores. Every change is sent to the web page that runs the game. */
  results: object;
  onScore: (report: ScoreReport & { userId?: string }) => void;
  /** Reloads the scores when the game's web page asks for them. Meanwhile, the page gets the cached scores. */
  onResultsRequested?: () => void;
  onEnd: (options: { wantsAnother: boolean }) => void;
};

/** Builds the configuration for the game's web page from a quiz or poll, the app's colours and the current user. */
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
    // The back end accepts only whole numbers.
    score: Math.round(toNumber(score)),
    bonus: Math.round(toNumber(bonus)),
    penalty: Math.round(toNumber(penalty)),
    position,
  };
}

/** Exchanges messages with the web page that runs a quiz or poll. */
export function useGameBridge({ configuration, results, onScore, onResultsRequested, onEnd }: GameBridgeOptions) {
  const page = useRef<HostedPageHandle>(null);
  const send = (type: string, data: unknown) => page.current?.send(writeGameMessage(type, data));
  /** How often the game's web page has asked for its configuration. It asks again after each reload. */
  const [requestCount, setRequestCount] = useState(0);
  const answeredCount = useRef(0);
  const configure = useEffectEvent(() => {
    if (answeredCount.current === requestCount) return;
    answeredCount.current = requestCount;
    send(set.configuration, configuration);
  });
  const isKnown = configuration !== undefined;
  useEffect(() => {
    if (isKnown) configure();
  }, [isKnown, requestCount]);
  const [isPlaying, setPlaying] = useState(false);
  if (!isPlaying && isKnown && requestCount > 0) setPlaying(true);

  const sendResults = useEffectEvent(() => send(set.results, results));
  useEffect(() => {
    if (isPlaying) sendResults();
  }, [isPlaying, results]);

  function handleMessage(text: string) {
    const { type, data } = readGameMessage(text) ?? {};
    if (type === get.configuration) setRequestCount((count) => count + 1);
    else if (type === get.results) {
      send(set.results, results);
      onResultsRequested?.();
    } else if (type === set.score && isRecord(data)) onScore(readReport(data));
    else if (type === exit) onEnd({ wantsAnother: false });
    else if (type === completed) onEnd({ wantsAnother: isRecord(data) && data.proposeGames === true });
  }
  return { page, handleMessage, isPlaying };
}
