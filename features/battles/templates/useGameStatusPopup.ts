import { useEffect, useEffectEvent } from 'react';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import { type BattleInstance, latestStatusComment } from '../data/battleInstance';
import { actions } from '../data/battles';

/** Shows a popup when the first or the last player has finished. A press on the popup opens the game. */
export function useGameStatusPopup(game: BattleInstance | undefined) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const isScreenFocused = useIsScreenFocused();
  const { isOver = false, comment = undefined } = game ? latestStatusComment(game) : {};
  const unread = isScreenFocused && comment && !comment.read ? comment.messageId : undefined;

  const showPopup = useEffectEvent((ocId: string, messageId: string) => {
    dispatch(actions.requestNotifyRead(ocId, messageId, comment?.backEndId ?? null));
    const text = t(isOver ? 'message_battle_completed' : 'message_battle_initiated');
    dispatch(
      app.actions.setNotificationPopUp({
        text,
        type: 'info',
        redirect: `//battleInstance/${encodeURIComponent(ocId)}`,
      }),
    );
  });
  const ocId = game?.ocId;
  useEffect(() => {
    if (ocId && unread) showPopup(ocId, unread);
  }, [ocId, unread]);
}
