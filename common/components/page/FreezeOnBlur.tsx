import { memo, type ReactElement } from 'react';
import { useIsScreenFocused } from '../hooks/useIsScreenFocused';

const Freeze = memo(
  ({ children }: { isFrozen: boolean; children: ReactElement }) => children,
  (_before, { isFrozen }) => isFrozen,
);

/** Pauses a list on a hidden screen. Hidden rows have no height, so the list would load page after page. */
export function FreezeOnBlur({ children }: { children: ReactElement }) {
  return <Freeze isFrozen={!useIsScreenFocused()}>{children}</Freeze>;
}
