import { downloads } from '@/platform/files/downloads';
import { type CallResult, fail, messageOf, success } from '@/src/core/callResult';
import { escapeUrl } from '@/src/services/imageUri';
import { lastSegment, safeFileName, withExtension } from './fileName';
import type { Attachment } from './uploadedMedia';

const DEFAULT_MIMES: Readonly<Record<string, string>> = { image: 'image/jpeg', video: 'video/mp4' };

/** The file name for a download: the attachment's name, or else the part of its URL after the last "/". */
export const downloadName = ({ type = '', payload: { name, url = '', mime } = {} }: Attachment) =>
  withExtension(
    safeFileName(name || lastSegment(escapeUrl(url)).replace(/[?#].*$/s, '')),
    mime ?? DEFAULT_MIMES[type ?? ''],
  );

/** Downloads an attachment. Resolves to true if the file was opened, as iOS does with a PDF: no banner is needed. */
export async function downloadAttachment(attachment: Attachment): Promise<CallResult<boolean>> {
  const { type, payload: { url = '', mime, type: payloadType } = {} } = attachment;
  // The URL comes from another user: never open a local file.
  if (!/^https?:\/\//i.test(url)) return fail('not an http(s) URL');
  const isMedia = ['image', 'video'].includes(type ?? payloadType ?? '');
  try {
    return success(await downloads.save({ url: escapeUrl(url), name: downloadName(attachment), mime, isMedia }));
  } catch (error) {
    return fail(messageOf(error));
  }
}
