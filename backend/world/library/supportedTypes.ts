import type { DocumentType } from './document.ts';

/**
 * The document types that the app can render. When the app gets a template for another type, add the type here: the
 * feed and the demo conversations then include it.
 */
export const FEED_TYPES: readonly DocumentType[] = ['lesson', 'insight', 'card', 'question', 'battle', 'poll'];
export const CHAT_TYPES: readonly DocumentType[] = ['lesson', 'insight', 'card', 'question', 'battle', 'poll'];
