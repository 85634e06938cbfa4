import type { NotificationRecord } from './notifications';

/** A screen's route name and params. */
export type Screen = { name: string; params?: object };

/** Whether the given screen shows what a notification is about: a game, a question, or a document's comments. */
export function isShownOnScreen(
  { coreObjects: [object], documents: [document] }: Pick<NotificationRecord, 'coreObjects' | 'documents'>,
  screen: Screen,
): boolean {
  const { ocId, docId, questionId, refId } = { ...screen.params } as Record<string, unknown>;
  if (object) return String(ocId) === object.ocId;
  if (!document) return false;
  if (screen.name === 'comments') return String(docId) === document.docId;
  return document.type === 'question' && [questionId, refId].map(String).includes(document.docId);
}
