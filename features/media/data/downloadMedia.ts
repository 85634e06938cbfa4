import { downloads } from '@/platform/downloads';
import { type CallResult, fail, success } from '@/src/core/callResult';
import { lastSegment, safeFileName } from './fileName';
import type { Attachment } from './uploadedMedia';

/**
 * Brings an attachment to the device. Its address and its name come from whoever sent the message: only web addresses
 * are followed, and the name never leads to another folder. True when the device has shown the file itself.
 */
export async function downloadAttachment({ type, payload }: Attachment): Promise<CallResult<boolean>> {
  const { url = '', name, mime } = payload ?? {};
  if (!/^https?:\/\//i.test(url)) return fail('no web address');
  const address = encodeURI(url);
  const kind = type ?? payload?.type;
  const fileName = safeFileName(name || lastSegment(address).replace(/[?#].*$/s, ''));
  try {
    return success(await downloads.save({ address, name: fileName, mime, isPicture: kind === 'image' || kind === 'video' }));
  } catch (error) {
    return fail(error instanceof Error ? error.message : String(error));
  }
}
