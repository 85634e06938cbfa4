import type { ComponentProps } from 'react';
import * as network from '@/src/state/network';
import { useSelect } from '../connected';
import { LoadFailure } from './LoadFailure';
import { Waiting } from './Waiting';

/** Stands where something of the back end is on its way. Without a network nothing is: it comes by itself once that is back. */
export function OnItsWay(props: ComponentProps<typeof Waiting>) {
  return useSelect(network.selectors.isConnected) ? <Waiting {...props} /> : <LoadFailure />;
}
