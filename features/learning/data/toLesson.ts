import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { Lesson, LessonPage } from './catalogue';

type WirePage = Omit<LessonPage, 'data'> & { data: string };
type WireLesson = Omit<Lesson, 'pages'> & { pages: readonly WirePage[] };

/** A page that cannot be read names no template; the player says so in its place. */
function toPage({ data: text, ...page }: WirePage): LessonPage {
  const read = parseJson<unknown>(text, {});
  const { template, data } = isRecord(read) ? read : {};
  return { ...page, data: { template: typeof template === 'string' ? template : '', data: data ?? {} } };
}

/** Nothing behind this door meets a page as it travels. */
export const toLesson = (lesson: WireLesson): Lesson => ({ ...lesson, pages: lesson.pages.map(toPage) });
