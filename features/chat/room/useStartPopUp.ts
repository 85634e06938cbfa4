import { useEffect, useEffectEvent } from 'react';
import { useLocalize, useAppDispatch } from '@/common/components/connected';
import * as app from '@/src/state/app';
import { actions } from '../data/conversations';
import { OFFERED, type UnreadStart } from './history/unread';

/** Said once as a room opens, by whoever opens it. `text` is a translation key. */
export type StartPopUp = Pick<app.PopUpConfig, 'text' | 'type' | 'timer' | 'rightIcon'> & {
  /** What a press does, by name: "handlePopUpPress" goes to the first unread message. Other names do nothing. */
  onPress?: string;
};

export function useStartPopUp(
  startPopUp: StartPopUp | undefined,
  conversationId: string,
  unread: UnreadStart | undefined,
) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const tell = useEffectEvent(({ text = '', type = 'info', timer = OFFERED, rightIcon, onPress }: StartPopUp) => {
    const action =
      onPress === 'handlePopUpPress' && unread ? actions.requestGoToMessage(unread.startId, conversationId) : undefined;
    dispatch(app.actions.setNotificationPopUp({ text: t(text), type, timer, rightIcon, action }));
  });
  useEffect(() => {
    if (startPopUp) tell(startPopUp);
  }, [startPopUp]);
}
