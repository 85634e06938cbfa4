import { askUser } from '@/platform/alert';
import type { Translate } from '@/src/core/translate';

/** Asks whoever is about to leave a picture that they have changed. */
export async function isDiscarded(t: Translate): Promise<boolean> {
  const answer = await askUser({ title: t('photo_discard') }, [
    { answer: 'stay', label: t('camera_discard_no'), isCancel: true },
    { answer: 'leave', label: t('camera_discard_yes') },
  ]);
  return answer === 'leave';
}
