/*
 * Derives a download name and a MIME type from an attachment's name and link. The type depends on
 * the link's extension alone, never on the name.
 */
import type { Attachment } from '@/features/content/data/types';
import { lastSegment, safeFileName } from '@/features/media/data/fileName';

/**
 * Keys are lower case, as the lookup lowers the extension first. Extensions not listed here, `jpg`
 * among them, get `image/jpeg`.
 */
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

/** Returns an attachment's URL, name and MIME type. Appends the URL's file extension to a name that lacks it. */
export function attachmentFile({ name, link }: Pick<Attachment, 'name' | 'link'>) {
  // The query and the host are cut off first, so that `/Scan.PDF?v=2` yields `PDF` and a bare host
  // does not yield `com`.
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
