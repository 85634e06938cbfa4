import type { ChatConversation } from '../data/types';

/** What the user has written over; a field that is not there still follows the conversation. */
export type Edited = { title?: string; description?: string };
export const FIELDS = { title: 255, description: 501 } as const;

/** What there is to save: only what is new, and null in place of an empty text. */
export function changesOf(
  conversation: Pick<ChatConversation, 'title' | 'description'>,
  edited: Edited,
): { title?: string | null; description?: string | null } {
  const fields = Object.keys(FIELDS) as (keyof typeof FIELDS)[];
  return Object.fromEntries(
    fields.flatMap((field) => {
      const text = edited[field]?.trim();
      return text === undefined || text === (conversation[field] ?? '').trim() ? [] : [[field, text || null]];
    }),
  );
}
