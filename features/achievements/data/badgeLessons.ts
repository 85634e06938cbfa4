import type { BadgeDetail } from './badges';

type Program = NonNullable<BadgeDetail['degreeRef']>['programs'][number];

/** The lessons that count towards a badge, grouped by program. Programs with no such lesson are omitted. */
export function lessonsOf({ degreeRef, documents }: BadgeDetail): readonly Program[] {
  const counting = new Set(documents.map(({ docId }) => docId));
  return (degreeRef?.programs ?? [])
    .map((program) => ({ ...program, lessons: program.lessons.filter(({ lessonId }) => counting.has(lessonId)) }))
    .filter(({ lessons }) => lessons.length > 0);
}
