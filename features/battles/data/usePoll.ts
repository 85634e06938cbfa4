import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import * as me from '@/features/people/data/me';
import { type BattleDocument, questionsOf } from './battleDocument';
import { actions, type BattlesState, selectors } from './battles';
import type { PlayerScore } from './playerScore';
import { useBattle } from './useBattles';

type Root = { battles: BattlesState } & Parameters<typeof me.selectors.userId>[0];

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
  const dispatch = useDispatch();
  const { battle, ...loaded } = useBattle(docId, 'poll');
  const ocId = useSelector((root: Root) => selectors.docByOcIds(root, docId))[0];
  const score = useSelector((root: Root) => selectors.playerScore(root, ocId ?? '', me.selectors.userId(root)));
  useEffect(() => {
    if (!ocId) dispatch(actions.requestOCsbyDocIds([docId]));
  }, [dispatch, ocId, docId]);
  return {
    battle,
    ...loaded,
    label: labelOf(battle, score),
    open: () => void dispatch(actions.requestGoToWebview({ docId, type: 'poll' })),
  };
}
