import { ICON_NAMES, type IconName } from '@/common/components/Icon';

const GLYPHS: Readonly<Record<string, readonly string[]>> = {
  [ICON_NAMES.VIDEO]: ['MP4', 'MKV', 'AVI', 'MPEG', 'QUICKTIME', 'WEBM'],
  [ICON_NAMES.IMAGE_WITHOUT_BORDER]: ['JPG', 'JPEG', 'PNG', 'SVG', 'SVG+XML', 'WEBP', 'GIF'],
};
/** Types with a glyph of their own, and what else they are called. */
const OWN: Readonly<Record<string, IconName>> = { PDF: 'pdf', PPT: 'ppt', PPTX: 'ppt', XLS: 'xls', XLSX: 'xls' };

/** The glyph for a file's type, given as an extension or as a MIME type. */
export function typeIcon(type: string | null | undefined): IconName {
  const name = (type ?? '').replace(/^.*\//, '').toUpperCase();
  const [glyph] = Object.entries(GLYPHS).find(([, types]) => types.includes(name)) ?? [];
  return (glyph as IconName | undefined) ?? OWN[name] ?? 'attachment';
}
