import { OPTIONAL_PAGE_ID } from '@/common/components/player/useReadMarks';
import type { Lesson } from '../data/catalogue';

/**
 * The pager index at which a lesson resumes (the cover is 0): its first unread page. If a mandatory page, such as a
 * quiz, comes just before that, the user left it unfinished and resumes there.
 */
export function resumeIndex(pages: Lesson['pages'], mustBeDone: (place: number) => boolean = () => false) {
  const unread = pages.findIndex(({ pageId, me }) => pageId !== OPTIONAL_PAGE_ID && !me.read) + 1;
  return unread > 1 && mustBeDone(unread - 1) ? unread - 1 : unread;
}
