import { askUser } from '@/platform/system/alert';
import type { Translate } from '@/src/core/translate';

/** Asks the user whether to discard unsaved changes, and resolves to true if so. `question` is a translation key. */
export async function confirmDiscard(t: Translate, question: string): Promise<boolean> {
  const answer = await askUser({ title: t(question) }, [
    { answer: 'stay', label: t('discard_no'), isCancel: true },
    { answer: 'leave', label: t('discard_yes') },
  ]);
  return answer === 'leave';
}
