import type { Attachment } from '@/features/content/data/types';
import { lastSegment, safeFileName } from '@/features/media/data/fileName';

const MIMES: Readonly<Record<string, string>> = {
  pdf: 'application/pdf',
  png: 'image/png',
  gif: 'image/gif',
  webp: 'image/webp',
  mp4: 'video/mp4',
  zip: 'application/zip',
  docx: 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  xlsx: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  pptx: 'application/vnd.openxmlformats-officedocument.presentationml.presentation',
};

/** Returns the URL, name and MIME type of an attachment. A name without a file extension gets the one of the URL. */
export function attachmentFile({ name, link }: Pick<Attachment, 'name' | 'link'>) {
  const [, extension = ''] =
    /\.([a-z\d]+)$/i.exec(lastSegment(link.replace(/[?#].*$/s, '').replace(/^\w+:\/\/[^/]*/, ''))) ?? [];
  const ending = extension && `.${extension}`;
  const plain = name.replaceAll(/[/\\]|\.\.+/g, ' ').trim();
  return {
    url: link,
    name: safeFileName(plain.toLowerCase().endsWith(ending.toLowerCase()) ? plain : `${plain}${ending}`),
    mime: MIMES[extension.toLowerCase()] ?? 'image/jpeg',
  };
}
