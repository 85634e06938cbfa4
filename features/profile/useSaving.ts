import { useAskBeforeLeaving } from '@/common/components/hooks/useAskBeforeLeaving';
import { useOwnRequest } from '@/common/components/hooks/useOwnRequest';

type Options = { requestName: string; hasChanges: boolean };

/** Goes back after a successful save. Asks for confirmation if the user leaves before that, also during the save. */
export function useSaving({ requestName, hasChanges }: Options) {
  const closeSaved = useAskBeforeLeaving(hasChanges);
  return useOwnRequest(requestName, closeSaved);
}
