import type { PageLook } from '@/common/components/player/usePager';
import { useTemplates } from '@/common/components/templates';
import type { Lesson, NoLesson } from '../data/catalogue';

const NO_PAGES: Lesson['pages'] = [];

/** The template of a lesson's intro page, which shows the same content as the player's cover. */
const INTRO = 'LessonIntroTemplate';

const COVER: { key: string; look?: PageLook } = { key: 'cover' };

/** The lesson's pages for the pager. A leading intro page is skipped, because it duplicates the cover. */
export function useLessonPages({ pages: all = NO_PAGES }: Lesson | NoLesson) {
  const { getTemplate } = useTemplates();
  const covered = all.length > 1 && all[0]!.data.template === INTRO ? all[0] : undefined;
  const pages = covered ? all.slice(1) : all;
  const places = pages.map((page, index) => {
    const { screens, look } = getTemplate('learning', page.data.template);
    return { key: `${page.pageId} ${index}`, screens: screens?.(page.data.data), look };
  });
  return { all, covered, pages, places: [COVER, ...places] };
}
