import { askUser } from '@/platform/alert';
import { keyValue } from '@/platform/keyValue';
import { permissions } from '@/platform/permissions';
import type { Ability } from '@/platform/permissions.types';
import type { Translate } from '@/src/core/translate';

/** Says that a permission is missing and offers the settings page where it can be given. */
export async function offerSettings(t: Translate, missing: 'camera' | 'microphone' = 'camera'): Promise<void> {
  const text = { title: t(`${missing}_permission_is_off_alert_title`), message: t(`${missing}_permission_is_off_alert_message`) };
  const answer = await askUser(text, [
    { answer: 'cancel', label: t('camera_permission_is_off_alert_button_cancel'), isCancel: true },
    { answer: 'settings', label: t('camera_permission_is_off_alert_button_activate') },
  ]);
  if (answer === 'settings') await permissions.openSettings();
}

/**
 * Asks for one permission. False when it is needed and the user refuses; somebody who refused before is told, since the
 * system asks only once.
 */
async function ask(ability: Ability, isNeeded: boolean, t: Translate): Promise<boolean> {
  if (await permissions.isGranted(ability)) return true;
  const mark = `requested${ability}`;
  const wasAsked = (await keyValue.get(mark)) !== undefined;
  const isGranted = await permissions.request(ability);
  await keyValue.set(mark, 'true');
  if (isGranted || !isNeeded) return true;
  if (wasAsked) await offerSettings(t);
  return false;
}

/** Whether the user may choose among the pictures of this device. */
export async function askToPick(t: Translate): Promise<boolean> {
  for (const ability of permissions.toPick) if (!(await ask(ability, permissions.isNeededToPick, t))) return false;
  return true;
}

/** Whether the camera may be opened. Nobody is asked for their pictures to take a new one. */
export const askToTake = (t: Translate): Promise<boolean> => ask('Camera', true, t);
