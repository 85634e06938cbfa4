import type { ChatMessage } from '../data/types';

/** Builds a test message of conversation 1, as the store holds it. Higher ids are newer. */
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
