import { OPTIONAL_PAGE_ID } from '@/common/components/player/useReadMarks';
import type { Lesson } from '../data/catalogue';

/**
 * The place of the first page that its reader does not know yet: the cover has the place 0. A page before it that must be done
 * was only looked at, or it would have led on: it comes first.
 */
export function placeToGoOn(pages: Lesson['pages'], mustBeDone: (place: number) => boolean = () => false) {
  const unread = pages.findIndex(({ pageId, me }) => pageId !== OPTIONAL_PAGE_ID && !me.read) + 1;
  return unread > 1 && mustBeDone(unread - 1) ? unread - 1 : unread;
}
