import { useEffect, useState } from 'react';
import { useAppDispatch } from '@/common/components/connected';
import { useCloseOnBlur } from '@/common/components/hooks/useCloseOnBlur';
import { actions } from '../../data/conversation';

/**
 * How often "is typing" is sent again. Must stay below 20 seconds, after which other members' apps hide the indicator.
 */
export const HEARTBEAT_MS = 15_000;

/** Reports the user as typing from `start` until `stop`, an emptied input, or the screen losing focus. */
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
