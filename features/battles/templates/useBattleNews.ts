import { useEffect, useEffectEvent } from 'react';
import { useLocalize, useSend } from '@/common/components/connected';
import { useIsInFront } from '@/common/components/hooks/useIsInFront';
import * as app from '@/src/state/app';
import { type BattleInstance, newsIn } from '../data/battleInstance';
import { actions } from '../data/battles';

/** Tells once that others have begun or ended a game. A press on the news leads to it. */
export function useBattleNews(game: BattleInstance | undefined) {
  const t = useLocalize();
  const send = useSend();
  const isInFront = useIsInFront();
  const { isOver = false, comment = undefined } = game ? newsIn(game) : {};
  const unread = isInFront && comment && !comment.read ? comment.messageId : undefined;

  const tell = useEffectEvent((ocId: string, messageId: string) => {
    send(actions.requestNotifyRead(ocId, messageId, comment?.backEndId ?? null));
    const text = t(isOver ? 'message_battle_completed' : 'message_battle_initiated');
    send(
      app.actions.setNotificationPopUp({
        text,
        type: 'info',
        redirect: `//battleInstance/${encodeURIComponent(ocId)}`,
      }),
    );
  });
  const ocId = game?.ocId;
  useEffect(() => {
    if (ocId && unread) tell(ocId, unread);
  }, [ocId, unread]);
}
