import { readPageData } from '@/features/content/data/readPageData';
import type { Lesson, LessonPage } from './catalogue';

type WirePage = Omit<LessonPage, 'data' | 'me'> & { data: string; me: LessonPage['me'] | null };
type WireLesson = Omit<Lesson, 'pages'> & { pages: readonly WirePage[] };

export const toLesson = (lesson: WireLesson): Lesson => ({
  ...lesson,
  pages: lesson.pages.map((page) => ({ ...page, me: page.me ?? { read: 0 }, data: readPageData(page.data) })),
});
