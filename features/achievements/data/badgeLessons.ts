import type { BadgeDetail } from './badges';

type Program = NonNullable<BadgeDetail['degreeRef']>['programs'][number];

/** The lessons that count towards a badge, in their programs (groups of lessons). Omits empty programs. */
export function lessonsOf({ degreeRef, documents }: BadgeDetail): readonly Program[] {
  const counting = new Set(documents.map(({ docId }) => docId));
  return (degreeRef?.programs ?? [])
    .map((program) => ({ ...program, lessons: program.lessons.filter(({ lessonId }) => counting.has(lessonId)) }))
    .filter(({ lessons }) => lessons.length > 0);
}
