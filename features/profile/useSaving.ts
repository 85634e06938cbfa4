import { useRef } from 'react';
import { useAskBeforeLeaving } from '@/common/components/hooks/useAskBeforeLeaving';
import { useOwnRequest } from '@/common/components/hooks/useOwnRequest';
import { useRouter } from '@/src/services/navigation/useRouter';

type Options = { requestName: string; hasChanges: boolean; onSaved?: () => void };

/** Goes back after a successful save. Asks for confirmation if the user leaves before that, also during the save. */
export function useSaving({ requestName, hasChanges, onSaved }: Options) {
  const { goBack } = useRouter();
  const isSaved = useRef(false);
  const isAsking = useAskBeforeLeaving(hasChanges, () => isSaved.current);
  return useOwnRequest(requestName, () => {
    onSaved?.();
    isSaved.current = true;
    if (!isAsking.current) goBack();
  });
}
