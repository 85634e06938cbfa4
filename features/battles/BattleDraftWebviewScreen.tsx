import { useCallback, useEffect, useState } from 'react';
import { GameHeader } from '@/common/components/hostedPage/GameHeader';
import { HostedPage } from '@/common/components/hostedPage/HostedPage';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { AppConstants } from '@/src/core/constants';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { useLang } from '@/src/state/useLang';
import { toBattleType } from './data/battleDocument';
import { actions, draftRequest, selectors } from './data/battles';
import { GameGone } from './GameGone';
import { toConfiguration, useGameBridge } from './useGameBridge';

/** Lets an administrator preview an unpublished quiz or poll. No scores are saved. */
export default function BattleDraftWebviewScreen({ route }: ScreenProps<{ docId?: string | number; type?: string }>) {
  const docId = String(route.params?.docId ?? '');
  const type = toBattleType(route.params?.type) ?? 'battleQuiz';
  const dispatch = useAppDispatch();
  const { goBack } = useRouter();
  const { lang } = useLang();
  const myId = useSelect(me.selectors.userId) ?? '';
  const { pic } = useSelect(meProfile.selectors.profile);
  const draft = useSelect(selectors.draftById, docId);
  const { done, fail } = useSelect(app.selectors.request, draftRequest(docId));
  const isGone = useSelect(app.selectors.isGone, draftRequest(docId));
  const [results, setResults] = useState({ score: 0, bonus: 0 });
  // Always reload: the draft may have been edited since it was cached.
  const load = useCallback(() => dispatch(actions.requestBattleDraft(docId, type)), [dispatch, docId, type]);
  useEffect(load, [load]);

  const { page, handleMessage, isPlaying } = useGameBridge({
    configuration:
      draft && done ? toConfiguration(draft, { userId: myId, pic, lang, lastPage: 0 }, { status: 'DRAFT' }) : undefined,
    results: { [myId]: results },
    onScore({ score = 0, bonus = 0 }) {
      setResults((before) => ({ score: before.score + score, bonus: before.bonus + bonus }));
    },
    onEnd: goBack,
  });
  if (isGone && !draft) return <GameGone type={type} onClose={goBack} />;
  return (
    <>
      <GameHeader title={draft?.title} onClose={goBack} />
      <HostedPage
        ref={page}
        hasHeader
        uri={AppConstants.BATTLE_URL}
        state={isPlaying ? 'complete' : fail && !draft ? 'failed' : 'loading'}
        onText={handleMessage}
        onClose={goBack}
        onRetry={load}
      />
    </>
  );
}
