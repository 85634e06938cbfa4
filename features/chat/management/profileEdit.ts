import type { ChatConversation } from '../data/types';

/** Unsaved edits of a conversation's title and description. An absent field has not been edited. */
export type Edited = { title?: string; description?: string };
export const MAX_LENGTHS = { title: 255, description: 501 } as const;

/** The fields to save: only changed ones, with null for an emptied text. */
export function changesOf(
  conversation: Pick<ChatConversation, 'title' | 'description'>,
  edited: Edited,
): { title?: string | null; description?: string | null } {
  const fields = Object.keys(MAX_LENGTHS) as (keyof typeof MAX_LENGTHS)[];
  return Object.fromEntries(
    fields.flatMap((field) => {
      const text = edited[field]?.trim();
      return text === undefined || text === (conversation[field] ?? '').trim() ? [] : [[field, text || null]];
    }),
  );
}
