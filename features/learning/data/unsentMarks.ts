import { gameScore, lessonPoint, readPage } from '@/features/content/data/documentChanges';
import type { OutboxState } from '@/src/state/outbox';

const MARKS = [readPage.name, lessonPoint.name, gameScore.name];

/** True if the server's progress is out of date, because read pages or points are still in the outbox. */
export const hasUnsentMarks = ({ outbox }: { outbox: OutboxState }, lessonId?: string): boolean =>
  Object.values(outbox.waiting).some(
    ({ kind, content }) =>
      MARKS.includes(kind) && (lessonId === undefined || (content as { docId?: string }).docId === lessonId),
  );
