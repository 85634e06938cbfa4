import { useEffect, useEffectEvent } from 'react';
import { useLocalize, useSend } from '@/common/components/connected';
import { useIsInFront } from '@/common/components/useIsInFront';
import * as app from '@/src/state/app';
import type { BattleInstance } from '../data/battleInstance';
import { actions } from '../data/battles';

const NEWS = { end: 'message_battle_completed', start: 'message_battle_initiated' } as const;

/** Tells once that others have begun or ended the game. A press on the news leads to it. */
export function useBattleNews(game: BattleInstance | undefined) {
  const t = useLocalize();
  const send = useSend();
  const isInFront = useIsInFront();
  const { ocId = '', comments } = game ?? {};
  const messages = comments?.messages ?? [];
  const kind = messages.some(({ text }) => text.includes('end')) ? 'end' : 'start';
  const news = messages.find(({ text }) => text.includes(kind));
  const unread = isInFront && news && !news.read ? news.messageId : undefined;

  const tell = useEffectEvent((messageId: string) => {
    send(actions.requestNotifyRead(ocId, messageId, news?.backEndId ?? null));
    send(app.actions.setNotificationPopUp({ text: t(NEWS[kind]), type: 'info', redirect: `//battleInstance/${encodeURIComponent(ocId)}` }));
  });
  useEffect(() => {
    if (unread) tell(unread);
  }, [unread]);
}
