import { useEffect, useEffectEvent, useRef } from 'react';
import { NavigationService } from '@/src/core/NavigationService';
import { useLocalize } from '@/src/state/storeHooks';
import { confirmDiscard } from '../dialogs/confirmDiscard';

/**
 * For a modal whose unsaved changes are lost when it closes. The returned function asks whether it may. Links and pushes
 * ask the same, because they close the modal even if they only open a screen above the one below it.
 */
export function useDiscardQuestion(hasChanges: boolean, question: string): () => Promise<boolean> {
  const t = useLocalize();
  const answer = useRef<Promise<boolean>>(undefined);
  /** A link during the question, or before the modal has closed, does not ask again. */
  async function ask() {
    const mayClose = await (answer.current ??= confirmDiscard(t, question));
    if (!mayClose) answer.current = undefined;
    return mayClose;
  }
  const askForLink = useEffectEvent(ask);
  useEffect(() => {
    if (!hasChanges) return undefined;
    answer.current = undefined;
    const asking = () => askForLink();
    NavigationService.modalQuestions.add(asking);
    return () => void NavigationService.modalQuestions.delete(asking);
  }, [hasChanges]);
  return async () => !hasChanges || ask();
}
