import { askUser } from '@/platform/system/alert';
import { keyValue } from '@/platform/storage/keyValue';
import { permissions } from '@/platform/system/permissions';
import type { Translate } from '@/src/core/translate';

const ASKED = 'requestedCamera';

/** Says that a permission is missing and offers the settings page where it can be given. */
export async function offerSettings(t: Translate, missing: 'camera' | 'microphone' = 'camera'): Promise<void> {
  const text = {
    title: t(`${missing}_permission_is_off_alert_title`),
    message: t(`${missing}_permission_is_off_alert_message`),
  };
  const answer = await askUser(text, [
    { answer: 'cancel', label: t('camera_permission_is_off_alert_button_cancel'), isCancel: true },
    { answer: 'settings', label: t('camera_permission_is_off_alert_button_activate') },
  ]);
  if (answer === 'settings') await permissions.openSettings();
}

/** Whether the camera may be opened. Somebody who refused before is told, since the system asks only once. */
export async function askToTake(t: Translate): Promise<boolean> {
  if (await permissions.hasCamera()) return true;
  const wasAsked = (await keyValue.get(ASKED)) !== undefined;
  const isGranted = await permissions.askForCamera();
  await keyValue.set(ASKED, 'true');
  if (!isGranted && wasAsked) await offerSettings(t);
  return isGranted;
}
