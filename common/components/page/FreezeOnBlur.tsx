import { memo, type ReactElement } from 'react';
import { useIsScreenFocused } from '../hooks/useIsScreenFocused';

const Freeze = memo(
  ({ children }: { isFrozen: boolean; children: ReactElement }) => children,
  (_before, { isFrozen }) => isFrozen,
);

/**
 * Freezes its children while the screen is not focused. Use it around a list that measures its rows: on a hidden screen
 * the rows have no height, so the list would keep rendering rows and requesting pages.
 */
export function FreezeOnBlur({ children }: { children: ReactElement }) {
  return <Freeze isFrozen={!useIsScreenFocused()}>{children}</Freeze>;
}
