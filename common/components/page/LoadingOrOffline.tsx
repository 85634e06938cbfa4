import type { ComponentProps } from 'react';
import * as network from '@/src/state/network';
import { useSelect } from '@/src/state/storeHooks';
import { LoadFailure } from './LoadFailure';
import { DelayedSpinner } from './DelayedSpinner';

/** Shows a spinner, or a notice while offline. No retry button: loading resumes when the network returns. */
export function LoadingOrOffline(props: ComponentProps<typeof DelayedSpinner>) {
  return useSelect(network.selectors.isConnected) ? <DelayedSpinner {...props} /> : <LoadFailure />;
}
