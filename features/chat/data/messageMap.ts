import { allEntries, EMPTY_MAP, getValue, type LargeMap, removeValue, setValue } from '@/src/core/largeMap';
import type { ChatMessage } from './types';

/** Messages by id. A `LargeMap`, because there may be 100,000 messages. */
export type MessageMap = LargeMap<ChatMessage>;

export const NO_MESSAGES: MessageMap = EMPTY_MAP;
export const getMessage: (map: MessageMap, id: string) => ChatMessage | undefined = getValue;
export const setMessage = (map: MessageMap, message: ChatMessage) => setValue(map, message.messageId, message);
export const removeMessage: (map: MessageMap, id: string) => MessageMap = removeValue;
/** All messages, in no particular order. */
export const allMessages = (map: MessageMap) => allEntries(map).map(([, message]) => message);
