import { downloads } from '@/platform/files/downloads';
import { type CallResult, fail, messageOf, success } from '@/src/core/callResult';
import { escapeAddress } from '@/src/services/imageUri';
import { lastSegment, safeFileName } from './fileName';
import type { Attachment } from './uploadedMedia';

/** Its own name, else the last part of its address. */
export const downloadName = ({ payload: { name, url = '' } = {} }: Attachment) =>
  safeFileName(name || lastSegment(escapeAddress(url)).replace(/[?#].*$/s, ''));

/**
 * Brings an attachment to the device. Its address and its name come from whoever sent the message: only web addresses
 * are followed, and the name never leads to another folder. True when the device has shown the file itself.
 */
export async function downloadAttachment(attachment: Attachment): Promise<CallResult<boolean>> {
  const { type, payload: { url = '', mime, type: payloadType } = {} } = attachment;
  if (!/^https?:\/\//i.test(url)) return fail('no web address');
  const isPicture = ['image', 'video'].includes(type ?? payloadType ?? '');
  try {
    return success(
      await downloads.save({ address: escapeAddress(url), name: downloadName(attachment), mime, isPicture }),
    );
  } catch (error) {
    return fail(messageOf(error));
  }
}
