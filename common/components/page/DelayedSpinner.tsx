import type { ReactNode } from 'react';
import { Loader } from './Loader';
import { useDelayedFlag } from '../hooks/useDelayedFlag';
import { delayedSpinnerStyles } from './DelayedSpinner.styles';

/** Delay before the spinner shows. Most loads finish sooner, and the spinner would only flash. */
const SPINNER_DELAY_MS = 300;

type Props = {
  /** A skeleton to show instead of the spinner. */
  children?: ReactNode;
  isSmall?: boolean;
};

/** A loading spinner that appears only after a short delay. */
export function DelayedSpinner({ children, isSmall = false }: Props) {
  const hasLasted = useDelayedFlag(true, SPINNER_DELAY_MS);
  if (!hasLasted) return null;
  return (
    children ?? (
      <Loader size={isSmall ? 'small' : 'large'} style={isSmall ? undefined : delayedSpinnerStyles.style.loader} />
    )
  );
}
