import { offerSettings } from '@/features/media/data/askToTake';
import { keyValue } from '@/platform/storage/keyValue';
import { microphone } from '@/platform/media/recorder';
import type { Translate } from '@/src/core/translate';

const ASKED = 'requestedMicrophone';

/** Whether the microphone may be used. Who refused before is told where to change that, since the system asks only once. */
export async function askToRecord(t: Translate): Promise<boolean> {
  if (await microphone.isAllowed()) return true;
  const wasAsked = (await keyValue.get(ASKED)) !== undefined;
  const isAllowed = await microphone.ask();
  await keyValue.set(ASKED, 'true');
  if (!isAllowed && wasAsked) await offerSettings(t, 'microphone');
  return isAllowed;
}
