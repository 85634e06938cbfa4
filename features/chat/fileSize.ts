import type { Translate } from '@/src/core/translate';

const MEGABYTE = 1_000_000;

/** Bytes as megabytes with two decimals; undefined when the size is missing or not a number. */
export function megabytes(bytes: string | number | null | undefined): string | undefined {
  const size = Number.parseFloat(String(bytes));
  return Number.isFinite(size) ? (size / MEGABYTE).toFixed(2) : undefined;
}

/** Formats a file size, e.g. "2.48 MB". Empty if the size is unknown. */
export function fileSize(t: Translate, bytes: string | number | null | undefined): string {
  const size = megabytes(bytes);
  return size === undefined ? '' : `${size} ${t('size_unit')}`;
}
