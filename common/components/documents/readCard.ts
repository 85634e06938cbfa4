import type { Thumb } from '@/features/content/data/types';
import { parseJson } from '@/src/core/parseJson';

/** The content of a document of type "card": a template key and that template's data. */
export type CardPayload = { template: string; data: unknown };

/** Parses a card's JSON. Logs an error and returns undefined when it is invalid. */
export function readCard({ docId, card }: Pick<Thumb, 'docId' | 'card'>): CardPayload | undefined {
  const payload = parseJson<Partial<CardPayload> | undefined>(card?.data, undefined);
  if (typeof payload?.template === 'string') return { template: payload.template, data: payload.data };
  console.error(`the card ${docId} cannot be read`);
  return undefined;
}
