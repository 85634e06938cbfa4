import { OPTIONAL_PAGE_ID } from '@/common/components/player/useReadMarks';
import type { Lesson } from '../data/catalogue';

/**
 * The pager index of the first unread page (the cover is 0). If the page before it must be completed, such as a quiz,
 * resumes there instead: completing that page would have advanced to the unread one.
 */
export function resumeIndex(pages: Lesson['pages'], mustBeDone: (place: number) => boolean = () => false) {
  const unread = pages.findIndex(({ pageId, me }) => pageId !== OPTIONAL_PAGE_ID && !me.read) + 1;
  return unread > 1 && mustBeDone(unread - 1) ? unread - 1 : unread;
}
