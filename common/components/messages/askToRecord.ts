import { offerSettings } from '@/features/media/data/cameraPermission';
import { keyValue } from '@/platform/storage/keyValue';
import { microphone } from '@/platform/media/recorder';
import type { Translate } from '@/src/core/translate';

const ASKED = 'requestedMicrophone';

/** Requests the microphone permission. The system asks only once, so later the user is offered the settings. */
export async function askToRecord(t: Translate): Promise<boolean> {
  if (await microphone.isAllowed()) return true;
  const wasAsked = (await keyValue.get(ASKED)) !== undefined;
  const isAllowed = await microphone.ask();
  await keyValue.set(ASKED, 'true');
  if (!isAllowed && wasAsked) await offerSettings(t, 'microphone');
  return isAllowed;
}
