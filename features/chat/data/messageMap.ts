import type { ChatMessage } from './types';

/**
 * Messages by id. A change copies three short lists and one handful of messages, however many are held; a plain
 * record of 100,000 would be copied whole for each message that arrives.
 */
export type MessageMap = readonly (MessageMap | Bucket | undefined)[];
type Bucket = readonly ChatMessage[];

const LEVELS = 3;
const BITS = 5;
const EMPTY_LEVEL: MessageMap = Array.from({ length: 2 ** BITS });
export const NO_MESSAGES = EMPTY_LEVEL;

function hash(id: string): number {
  let value = 0;
  for (let index = 0; index < id.length; index += 1) value = (Math.imul(value, 31) + id.charCodeAt(index)) | 0;
  return value ^ (value >>> 15);
}

const slotAt = (code: number, level: number) => (code >>> (level * BITS)) & (2 ** BITS - 1);

export function getMessage(map: MessageMap, id: string): ChatMessage | undefined {
  const code = hash(id);
  let node: MessageMap | Bucket | undefined = map;
  for (let level = 0; level < LEVELS && node; level += 1) node = (node as MessageMap)[slotAt(code, level)];
  return (node as Bucket | undefined)?.find((message) => message.messageId === id);
}

function replace(node: MessageMap | Bucket | undefined, id: string, message: ChatMessage | undefined, code: number, level: number): MessageMap | Bucket {
  if (level === LEVELS) {
    const others = ((node as Bucket | undefined) ?? []).filter((held) => held.messageId !== id);
    return message ? [...others, message] : others;
  }
  const copy = ((node as MessageMap | undefined) ?? EMPTY_LEVEL).slice();
  const slot = slotAt(code, level);
  copy[slot] = replace(copy[slot], id, message, code, level + 1);
  return copy as MessageMap;
}

export const setMessage = (map: MessageMap, message: ChatMessage): MessageMap =>
  replace(map, message.messageId, message, hash(message.messageId), 0) as MessageMap;

export const removeMessage = (map: MessageMap, id: string): MessageMap =>
  getMessage(map, id) ? (replace(map, id, undefined, hash(id), 0) as MessageMap) : map;

/** Every message, in no order. */
export const allMessages = (map: MessageMap): ChatMessage[] => (map as readonly unknown[]).flat(LEVELS).filter(Boolean) as ChatMessage[];
