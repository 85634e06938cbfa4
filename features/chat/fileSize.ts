import type { Translate } from '@/src/core/translate';

const MEGABYTE = 1_000_000;
const DIGITS = { minimumFractionDigits: 2, maximumFractionDigits: 2 };

/** The size of a file as people read it in conversations; the pages with the details of a message count more exactly: "2.48 MB", "12 kB"; nothing when it is not known. */
export function fileSize(t: Translate, bytes: unknown): string {
  const size = Number(bytes) / MEGABYTE;
  if (!(size > 0)) return '';
  if (size < 0.1) return `${Math.max(1, Math.round(size * 1000))}${t('size_unit_small')}`;
  return `${size.toLocaleString(t('moment_locale').replace('_', '-'), DIGITS)}${t('size_unit')}`;
}
