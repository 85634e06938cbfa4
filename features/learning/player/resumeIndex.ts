import { OPTIONAL_PAGE_ID } from '@/common/components/player/useReadMarks';
import type { Lesson } from '../data/catalogue';

/** Returns the pager index at which a lesson resumes: its first unread page, or 0 (the cover) if all pages are read. */
export function resumeIndex(pages: Lesson['pages'], mustBeDone: (place: number) => boolean = () => false) {
  const unread = pages.findIndex(({ pageId, me }) => pageId !== OPTIONAL_PAGE_ID && !me.read) + 1;
  // If the last read page is a quiz, resume there: a quiz is marked as read when it opens, so it may be unfinished.
  return unread > 1 && mustBeDone(unread - 1) ? unread - 1 : unread;
}
