import * as network from '@/src/state/network';
import { useSelect } from '../connected';
import { Notice } from './Notice';

/** Stands where content would that could not be had. */
export function LoadFailure({ onRetry }: { onRetry?: () => void }) {
  const isConnected = useSelect(network.selectors.isConnected);
  return (
    <Notice
      icon="replay"
      text={isConnected ? 'list_failed' : 'list_offline'}
      action={onRetry && { label: 'list_retry', onPress: onRetry }}
    />
  );
}
