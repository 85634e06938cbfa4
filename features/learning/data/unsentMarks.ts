import { gameScore, lessonPoint, readPage } from '@/features/content/data/documentChanges';
import type { OutboxState } from '@/src/state/outbox';

const MARKS = [readPage.name, lessonPoint.name, gameScore.name];

/**
 * Whether the back end has still to hear of pages read and points earned, in one lesson or in any. Until then it knows less of
 * the user's progress than they do.
 */
export const hasUnsentMarks = ({ outbox }: { outbox: OutboxState }, lessonId?: string): boolean =>
  Object.values(outbox.waiting).some(
    ({ kind, content }) =>
      MARKS.includes(kind) && (lessonId === undefined || (content as { docId?: string }).docId === lessonId),
  );
