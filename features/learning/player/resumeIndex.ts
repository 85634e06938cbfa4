import { OPTIONAL_PAGE_ID } from '@/common/components/player/useReadMarks';
import type { Lesson } from '../data/catalogue';

/**
 * The pager index at which a lesson resumes (the cover is 0): its first unread page. If the page before it is one that
 * blocks swiping until it is completed, such as a quiz, the user left without completing it, so the lesson resumes
 * there instead.
 */
export function resumeIndex(pages: Lesson['pages'], mustBeDone: (place: number) => boolean = () => false) {
  const unread = pages.findIndex(({ pageId, me }) => pageId !== OPTIONAL_PAGE_ID && !me.read) + 1;
  return unread > 1 && mustBeDone(unread - 1) ? unread - 1 : unread;
}
