import { readPageData } from '@/features/content/data/readPageData';
import type { Lesson, LessonPage } from './catalogue';

type WirePage = Omit<LessonPage, 'data'> & { data: string };
type WireLesson = Omit<Lesson, 'pages'> & { pages: readonly WirePage[] };

export const toLesson = (lesson: WireLesson): Lesson => ({
  ...lesson,
  pages: lesson.pages.map((page) => ({ ...page, data: readPageData(page.data) })),
});
