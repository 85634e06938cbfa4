import type { ReactNode } from 'react';
import { Loader } from './Loader';
import { useDelayedFlag } from '../hooks/useDelayedFlag';
import { delayedSpinnerStyles } from './DelayedSpinner.styles';

/** Milliseconds without a word: most things are there by then, and a spinner would only flash. */
const MOMENT = 300;

type Props = {
  /** The shapes of what comes, in place of the spinner. */
  children?: ReactNode;
  isSmall?: boolean;
};

/** Stands where something is on its way. */
export function DelayedSpinner({ children, isSmall = false }: Props) {
  const hasLasted = useDelayedFlag(true, MOMENT);
  if (!hasLasted) return null;
  return (
    children ?? (
      <Loader size={isSmall ? 'small' : 'large'} style={isSmall ? undefined : delayedSpinnerStyles.style.loader} />
    )
  );
}
