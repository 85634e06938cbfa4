import { useEffect, useState } from 'react';
import { useAppDispatch } from '@/common/components/connected';
import { useCloseOnBlur } from '@/common/components/hooks/useCloseOnBlur';
import { actions } from '../../data/conversation';

/** Milliseconds between heartbeats: the other members drop the typing state after 20 seconds. */
export const HEARTBEAT = 15_000;

/** Reports the user as typing from `start` until `stop`, an emptied input, or the composer's leaving the screen. */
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
    const timer = setInterval(() => report(true), HEARTBEAT);
    return () => {
      clearInterval(timer);
      report(false);
    };
  }, [isTyping, conversationId, dispatch]);

  return { start: () => setTyping(true), stop };
}
