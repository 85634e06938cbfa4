import { askUser } from '@/platform/alert';
import { keyValue } from '@/platform/keyValue';
import { permissions } from '@/platform/permissions';
import type { Translate } from '@/src/core/translate';

/** Says that a permission is missing and offers the settings page where it can be given. */
export async function offerSettings(t: Translate): Promise<void> {
  const text = { title: t('camera_permission_is_off_alert_title'), message: t('camera_permission_is_off_alert_message') };
  const answer = await askUser(text, [
    { answer: 'cancel', label: t('camera_permission_is_off_alert_button_cancel'), isCancel: true },
    { answer: 'settings', label: t('camera_permission_is_off_alert_button_activate') },
  ]);
  if (answer === 'settings') await permissions.openSettings();
}

/**
 * Asks for what picking needs on this device. False when the user refuses and the device then shows no pictures;
 * somebody who refused before is told, since the system asks only once.
 */
export async function askToPick(t: Translate): Promise<boolean> {
  for (const ability of permissions.toPick) {
    if (await permissions.isGranted(ability)) continue;
    const mark = `requested${ability}`;
    const wasAsked = (await keyValue.get(mark)) !== undefined;
    const isGranted = await permissions.request(ability);
    await keyValue.set(mark, 'true');
    if (isGranted || !permissions.isNeededToPick) continue;
    if (wasAsked) await offerSettings(t);
    return false;
  }
  return true;
}
