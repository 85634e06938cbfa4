import type { LessonStatus } from './data/lessonStatus';

/** The colours of a lesson's status label, for cards and rows. */
export const STATUS_COLORS: Readonly<Record<LessonStatus, { color: string; backgroundColor: string }>> = {
  in_progress: { color: 'rgb(85, 85, 85)', backgroundColor: 'rgb(238, 238, 238)' },
  lesson_completed: { color: 'rgb(10, 104, 60)', backgroundColor: 'rgb(214, 245, 227)' },
  lesson_tryagain: { color: 'rgb(150, 72, 0)', backgroundColor: 'rgb(255, 232, 205)' },
};
