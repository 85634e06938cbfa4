import type { ChatMessage } from '../data/types';

/** A message of conversation 1 as the back end gives it; the higher its number, the newer it is. */
export const writeMessage = (id: number | string, fields: Partial<ChatMessage> = {}): ChatMessage => ({
  messageId: String(id),
  backEndId: `m${id}`,
  conversationId: '1',
  type: 'TEXT',
  data: { text: `message ${id}` },
  date: Number(id),
  sortDate: Number(id),
  received: true,
  ...fields,
});
