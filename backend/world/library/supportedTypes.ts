import type { DocumentType } from './document.ts';

/** The document types that the app can show. Add a type here to see it in the feed and the demo conversations. */
export const FEED_TYPES: readonly DocumentType[] = ['lesson', 'insight', 'card', 'question', 'battle', 'poll'];
export const CHAT_TYPES: readonly DocumentType[] = ['lesson', 'insight', 'card', 'question', 'battle', 'poll'];
