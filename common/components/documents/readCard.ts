import type { Thumb } from '@/features/content/data/types';
import { parseJson } from '@/src/core/parseJson';

/** What a document of type "card" shows: the template's key, and that template's own data. */
export type CardPayload = { template: string; data: unknown };

/** Nothing for a card whose text cannot be read; that is reported. */
export function readCard({ docId, card }: Pick<Thumb, 'docId' | 'card'>): CardPayload | undefined {
  const payload = parseJson<Partial<CardPayload> | undefined>(card?.data, undefined);
  if (typeof payload?.template === 'string') return { template: payload.template, data: payload.data };
  console.error(`the card ${docId} cannot be read`);
  return undefined;
}
