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
  const ask = () => confirmDiscard(t, question);
  const askFirst = useEffectEvent(ask);
  useEffect(() => {
    if (!hasChanges) return undefined;
    let answer: Promise<boolean> | undefined;
    /** Another link during the question, or before the modal has closed, does not ask again. */
    async function asking() {
      const mayClose = await (answer ??= askFirst());
      if (!mayClose) answer = undefined;
      return mayClose;
    }
    NavigationService.modalQuestions.add(asking);
    return () => void NavigationService.modalQuestions.delete(asking);
  }, [hasChanges]);
  return async () => !hasChanges || ask();
}
