import type { Translate } from '@/src/core/translate';

/** Somebody's words in quotation marks. What they quote themselves stands in other marks than their words do. */
export function quote(t: Translate, words: string): string {
  const isFrench = t('notification_quotation', { words: '' }).startsWith('«');
  const inner = isFrench ? words.replaceAll(/«\s?/g, '“').replaceAll(/\s?»/g, '”') : words.replaceAll('“', '‘').replaceAll('”', '’');
  return t('notification_quotation', { words: inner });
}
