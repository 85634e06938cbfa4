import { memo, type ReactElement } from 'react';
import { useIsScreenFocused } from '../hooks/useIsScreenFocused';

const Held = memo(
  ({ children }: { isHeld: boolean; children: ReactElement }) => children,
  (_before, { isHeld }) => isHeld,
);

/**
 * Gives its content nothing new while another screen covers this one. Around a list that measures its rows: there they
 * have no height, so it would draw more and more of them and ask for page after page.
 */
export function HeldWhenCovered({ children }: { children: ReactElement }) {
  return <Held isHeld={!useIsScreenFocused()}>{children}</Held>;
}
