import { attachmentFile } from '@/common/components/documents/attachmentFile';
import type { IconName } from '@/common/components/icons/Icon';
import { lastSegment, safeFileName } from '@/features/media/data/fileName';
import { decodeText } from '@/src/core/decodeText';

export type AttachmentEntry = {
  uploadId?: string;
  name?: string | null;
  type?: string | null;
  link?: string | null;
  creationDate?: string | null;
};

/** Icons by file extension or MIME subtype. */
const GLYPHS: readonly [IconName, RegExp][] = [
  ['video', /^(mp4|mkv|avi|mpeg|quicktime|webm)$/],
  ['Image_without_border', /^(jpe?g|png|svg(\+xml)?|webp|gif|heic)$/],
  ['pdf', /^pdf$/],
  ['ppt', /^pptx?$/],
  ['xls', /^xlsx?$/],
];

const extensionOf = (name: string | null | undefined) => /\.(\w{2,5})$/.exec(name ?? '')?.[1];

/** The icon for a file. Prefers the file extension, because the MIME type may be verbose or missing. */
export function iconOf({ name, type }: AttachmentEntry): IconName {
  const key = (extensionOf(name) ?? (type ?? '').replace(/^.*\//, '')).toLowerCase();
  return GLYPHS.find(([, types]) => types.test(key))?.[0] ?? 'attachment';
}

/** The URL and file name used to show and save an attachment. If the name has no extension, the URL supplies it. */
export function fileOf({ name, link, type }: AttachmentEntry) {
  const url = link ?? '';
  if (name && extensionOf(name)) return { url, name: safeFileName(name), mime: type ?? undefined };
  return attachmentFile({ name: name || decodeText(lastSegment(url)), link: url });
}
