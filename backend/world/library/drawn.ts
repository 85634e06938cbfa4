import type { DocumentType } from './document.ts';

/**
 * What the app has templates for so far. Add a kind together with its template: the feed and the demo conversations then
 * show it, and experts find their questions.
 */
export const IN_FEED: readonly DocumentType[] = ['lesson', 'insight', 'card', 'question', 'battle', 'poll'];
export const IN_CONVERSATIONS: readonly DocumentType[] = ['lesson', 'insight', 'card', 'question', 'battle', 'poll'];
