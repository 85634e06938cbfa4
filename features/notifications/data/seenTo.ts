import type { NotificationRecord } from './notifications';

/** A screen by its route, and what it was opened with. */
export type Screen = { name: string; params?: object };

/**
 * Whether somebody on this screen deals with what a notification is about: they play the game, answer the question, read the comments.
 * Whoever looks at a document has not yet read what was written about it.
 */
export function isSeenTo(
  { coreObjects: [object], documents: [document] }: Pick<NotificationRecord, 'coreObjects' | 'documents'>,
  screen: Screen,
): boolean {
  const { ocId, docId, questionId, refId } = { ...screen.params } as Record<string, unknown>;
  if (object) return String(ocId) === object.ocId;
  if (!document) return false;
  if (screen.name === 'comments') return String(docId) === document.docId;
  return document.type === 'question' && [questionId, refId].map(String).includes(document.docId);
}
