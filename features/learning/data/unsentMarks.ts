import { gameScore, lessonPoint, readPage } from '@/features/content/data/documentChanges';
import type { OutboxState } from '@/src/state/outbox';

const MARKS = [readPage.name, lessonPoint.name, gameScore.name];

/**
 * Whether read marks or points are still in the outbox, for one lesson or for any. While they are, the progress on the
 * back end is out of date.
 */
export const hasUnsentMarks = ({ outbox }: { outbox: OutboxState }, lessonId?: string): boolean =>
  Object.values(outbox.waiting).some(
    ({ kind, content }) =>
      MARKS.includes(kind) && (lessonId === undefined || (content as { docId?: string }).docId === lessonId),
  );
