import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { GameHeader } from '@/common/components/hostedPage/GameHeader';
import { HostedPage } from '@/common/components/hostedPage/HostedPage';
import { useMe } from '@/features/people/data/useMe';
import * as meProfile from '@/features/people/data/meProfile';
import { onAppState } from '@/platform/system/appState';
import { AppConstants } from '@/src/core/constants';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as network from '@/src/state/network';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { useLang } from '@/src/state/useLang';
import { toBattleType } from './data/battleDocument';
import { type BattleInstance, latestStatusComment } from './data/battleInstance';
import { actions } from './data/battles';
import { toWhole } from './data/playerScore';
import { useBattle, useOCBattle } from './data/useBattles';
import { GameGone } from './GameGone';
import { toConfiguration, useGameBridge } from './useGameBridge';

type Params = { ocId?: string; docId?: string; type?: string };

/** Plays a quiz or poll. The `key` contains the game's id, so that opening another game starts afresh. */
export default function BattleWebviewScreen({ route: { params = {} } }: ScreenProps<Params>) {
  const [restarts, setRestarts] = useState(0);
  return <Game key={`${params.ocId} ${restarts}`} {...params} onRestart={() => setRestarts(restarts + 1)} />;
}

type GameProps = Params & { onRestart: () => void };

function Game({ ocId = '', docId: namedDocId = '', type: namedType, onRestart }: GameProps) {
  const dispatch = useAppDispatch();
  const { navigate, goBack } = useRouter();
  const { lang } = useLang();
  const myId = useMe().userId ?? '';
  const { pic } = useSelect(meProfile.selectors.profile);
  const isConnected = useSelect(network.selectors.isConnected);
  const { game, scores, ...loadedGame } = useOCBattle(ocId);
  const type = toBattleType(game?.type ?? namedType) ?? 'battleQuiz';
  const { battle, ...loadedBattle } = useBattle(game?.docId || namedDocId, type, true);

  const lastPage = scores[myId]?.position ?? 0;
  const userConfig = { userId: myId, pic, lang, players: game?.users, lastPage };
  const { page, handleMessage, isPlaying } = useGameBridge({
    // Reload the scores before the game starts: the user may have continued the game on another device.
    configuration:
      battle && game && loadedGame.isUpToDate && loadedBattle.isUpToDate
        ? toConfiguration(battle, userConfig)
        : undefined,
    results: scores,
    onScore({ userId = myId, ...report }) {
      reachedPage.current = Math.max(reachedPage.current ?? 0, toWhole(report.position) + 1);
      dispatch(actions.requestUpdatePlayerScore({ OCBattleId: ocId, type, userId, ...report }));
    },
    onResultsRequested: () => isConnected && dispatch(actions.requestGetOCBattle(ocId)),
    onEnd({ wantsAnother }) {
      if (wantsAnother) navigate('battleGamesScreen');
      else goBack();
    },
  });
  useMarkStatusRead(game);

  /** The number of questions that the web page knows to be answered. Undefined until the game starts. */
  const reachedPage = useRef<number>(undefined);
  const compareProgress = useEffectEvent(() => {
    reachedPage.current ??= lastPage;
    // The user has played on elsewhere. The web page would go on asking questions that are already answered.
    if (type === 'battleQuiz' && lastPage > reachedPage.current) onRestart();
  });
  useEffect(() => {
    if (isPlaying) compareProgress();
  }, [isPlaying, lastPage]);
  const { reload } = loadedGame;
  useEffect(() => onAppState((state) => state === 'active' && reload()), [reload]);

  if (loadedGame.isGone || loadedBattle.isGone) return <GameGone type={type} onClose={goBack} />;
  const hasFailed = loadedGame.state === 'failed' || loadedBattle.state === 'failed';
  return (
    <>
      <GameHeader title={battle?.title} onClose={goBack} />
      <HostedPage
        ref={page}
        hasHeader
        uri={AppConstants.BATTLE_URL}
        state={hasFailed ? 'failed' : isPlaying ? 'complete' : 'loading'}
        onText={handleMessage}
        onClose={goBack}
        onRetry={() => {
          loadedGame.reload();
          loadedBattle.reload();
        }}
      />
    </>
  );
}

/** Marks the automatic comment, e.g. that all players have finished, as read: the user already has the game open. */
function useMarkStatusRead(game: BattleInstance | undefined) {
  const dispatch = useAppDispatch();
  const { comment = undefined } = game ? latestStatusComment(game) : {};
  const { ocId } = game ?? {};
  const { messageId, backEndId = null, read = true } = comment ?? {};
  useEffect(() => {
    if (ocId && messageId && !read) dispatch(actions.requestNotifyRead(ocId, messageId, backEndId));
  }, [ocId, messageId, backEndId, read, dispatch]);
}
