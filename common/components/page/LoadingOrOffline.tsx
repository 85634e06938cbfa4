import type { ComponentProps } from 'react';
import * as network from '@/src/state/network';
import { useSelect } from '../connected';
import { LoadFailure } from './LoadFailure';
import { DelayedSpinner } from './DelayedSpinner';

/** Stands where something of the back end is on its way. Without a network nothing is: it comes by itself once that is back. */
export function LoadingOrOffline(props: ComponentProps<typeof DelayedSpinner>) {
  return useSelect(network.selectors.isConnected) ? <DelayedSpinner {...props} /> : <LoadFailure />;
}
