import { useEffect } from 'react';
import * as me from '@/features/people/data/me';
import { NavigationService } from '@/src/core/NavigationService';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { type BattleDocument, questionsOf } from './battleDocument';
import { actions, selectors } from './battles';
import type { PlayerScore } from './playerScore';
import { useBattle } from './useBattles';

/** The label of a poll's button, depending on how many questions the user has answered. */
function labelOf(
  battle: BattleDocument | undefined,
  score: PlayerScore | undefined,
): 'start' | 'continue' | 'see_results' {
  if (!battle || !score || score.position <= 0) return 'start';
  return questionsOf(battle).length === score.position ? 'see_results' : 'continue';
}

/** Loads a poll, and the game that holds everyone's votes. */
export function usePoll(docId: string) {
  const dispatch = useAppDispatch();
  const { battle, ...loaded } = useBattle(docId, 'poll');
  const ocId = useSelect(selectors.docByOcIds, docId)[0];
  const score = useSelect(selectors.playerScore, ocId ?? '', useSelect(me.selectors.userId));
  useEffect(() => {
    if (!ocId) dispatch(actions.requestOCsbyDocIds([docId]));
  }, [dispatch, ocId, docId]);
  return {
    battle,
    ...loaded,
    label: labelOf(battle, score),
    /** Undefined if games are switched off. */
    open: NavigationService.hasRoute('battleWebview')
      ? () => dispatch(actions.requestGoToWebview({ docId, type: 'poll' }))
      : undefined,
  };
}
