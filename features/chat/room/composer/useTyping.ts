import { useEffect, useState } from 'react';
import { useCloseOnBlur } from '@/common/components/hooks/useCloseOnBlur';
import { useAppDispatch } from '@/src/state/storeHooks';
import { actions } from '../../data/conversation';

/** How often "is typing" is resent. The other members' apps hide it after 20 seconds without an update. */
export const HEARTBEAT_MS = 15_000;

/** Tells the other members that the user is typing, until `stop`, an empty input or leaving the screen ends it. */
export function useTyping(conversationId: string, input: string) {
  const dispatch = useAppDispatch();
  const [isTyping, setTyping] = useState(false);
  const stop = () => setTyping(false);
  useCloseOnBlur(stop);

  const [lastInput, setLastInput] = useState(input);
  if (input !== lastInput) {
    setLastInput(input);
    if (input === '') stop();
  }

  useEffect(() => {
    if (!isTyping || !conversationId) return undefined;
    const report = (value: boolean) => void dispatch(actions.setUserTyping(conversationId, value));
    report(true);
    const timer = setInterval(() => report(true), HEARTBEAT_MS);
    return () => {
      clearInterval(timer);
      report(false);
    };
  }, [isTyping, conversationId, dispatch]);

  return { start: () => setTyping(true), stop };
}
