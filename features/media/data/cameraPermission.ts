import { askUser } from '@/platform/system/alert';
import { keyValue } from '@/platform/storage/keyValue';
import { permissions } from '@/platform/system/permissions';
import type { Translate } from '@/src/core/translate';

const CAMERA_REQUESTED_KEY = 'requestedCamera';

/** Shows an alert that a permission is missing, with a button that opens the system settings. */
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

/** Requests camera permission. After an earlier denial, offers the settings, because the system prompts only once. */
export async function requestCameraPermission(t: Translate): Promise<boolean> {
  if (await permissions.hasCamera()) return true;
  const wasAsked = (await keyValue.get(CAMERA_REQUESTED_KEY)) !== undefined;
  const isGranted = await permissions.askForCamera();
  await keyValue.set(CAMERA_REQUESTED_KEY, 'true');
  if (!isGranted && wasAsked) await offerSettings(t);
  return isGranted;
}
