import type { DocumentType } from './document.ts';

/**
 * The document types that the app has templates for. Add a type here together with its template: the feed and the demo
 * conversations then include it.
 */
export const FEED_TYPES: readonly DocumentType[] = ['lesson', 'insight', 'card', 'question', 'battle', 'poll'];
export const CHAT_TYPES: readonly DocumentType[] = ['lesson', 'insight', 'card', 'question', 'battle', 'poll'];
