import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { useAskBeforeLeaving } from '@/common/components/useAskBeforeLeaving';
import { useOwnRequest } from '@/common/components/useOwnRequest';

type Options = { requestName: string; hasChanges: boolean; onSaved?: () => void };

/** A page whose changes a named request saves: it closes when that has gone well. Whoever leaves before is asked first. */
export function useSaving({ requestName, hasChanges, onSaved }: Options) {
  const navigation = useNavigation();
  const isSaved = useRef(false);
  const request = useOwnRequest(requestName, () => {
    onSaved?.();
    isSaved.current = true;
    navigation.goBack();
  });
  useAskBeforeLeaving(hasChanges && !request.isRunning, () => isSaved.current);
  return request;
}
