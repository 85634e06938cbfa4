import type { NotificationRecord } from './notifications';

/** A screen's route name and params. */
export type Screen = { name: string; params?: object };

/** Whether the screen shows what a notification is about, e.g. a question or the comments on a document. */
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
