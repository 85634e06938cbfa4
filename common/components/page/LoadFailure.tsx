import * as network from '@/src/state/network';
import { useSelect } from '@/src/state/storeHooks';
import { Notice } from './Notice';

/** The error state for content that failed to load, with a different text when the device is offline. */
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
