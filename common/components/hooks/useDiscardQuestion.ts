import { useEffect, useEffectEvent } from 'react';
import { NavigationService } from '@/src/core/NavigationService';
import { useLocalize } from '@/src/state/storeHooks';
import { confirmDiscard } from '../dialogs/confirmDiscard';

/**
 * For a modal whose unsaved changes are lost when it closes. The returned function asks whether it may. Links and pushes
 * ask the same, because they close the modal even if they only open a screen above the one below it.
 */
export function useDiscardQuestion(hasChanges: boolean, question: string): () => Promise<boolean> {
  const t = useLocalize();
  const mayClose = async () => !hasChanges || confirmDiscard(t, question);
  const ask = useEffectEvent(mayClose);
  useEffect(() => {
    const askFirst = () => ask();
    NavigationService.openModals.add(askFirst);
    return () => void NavigationService.openModals.delete(askFirst);
  }, []);
  return mayClose;
}
