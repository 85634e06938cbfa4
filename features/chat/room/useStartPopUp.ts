import { useEffect, useEffectEvent } from 'react';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import { actions } from '../data/conversations';
import { POP_UP_DURATION_MS, type UnreadStart } from './history/unread';

/** A pop-up, passed as a route param, that is shown once when the room opens. `text` is a translation key. */
export type StartPopUp = Pick<app.PopUpConfig, 'text' | 'type' | 'timer' | 'rightIcon'> & {
  /** The press handler's name. "handlePopUpPress" jumps to the first unread message; other names are ignored. */
  onPress?: string;
};

export function useStartPopUp(
  startPopUp: StartPopUp | undefined,
  conversationId: string,
  unread: UnreadStart | undefined,
) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const tell = useEffectEvent(
    ({ text = '', type = 'info', timer = POP_UP_DURATION_MS, rightIcon, onPress }: StartPopUp) => {
      const action =
        onPress === 'handlePopUpPress' && unread
          ? actions.requestGoToMessage(unread.startId, conversationId)
          : undefined;
      dispatch(app.actions.setNotificationPopUp({ text: t(text), type, timer, rightIcon, action }));
    },
  );
  useEffect(() => {
    if (startPopUp) tell(startPopUp);
  }, [startPopUp]);
}
