import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { idle } from '@/platform/idle';
import type { Lesson } from '../data/catalogue';

/** The place that a page takes in the player: the cover has the first one. */
export const keyOf = ({ pageId }: Lesson['pages'][number], index: number) => `${pageId} ${index}`;

/** Milliseconds after which a mark is set in any case: while pages are turned, they come first. */
const PATIENCE = 200;

const NOBODY_HAS_TO_READ = '-1';

/**
 * The place of the first page that its reader does not know yet: the cover has the place 0. A page before it that must be done
 * was only looked at, or it would have led on: it comes first.
 */
export function placeToGoOn(pages: Lesson['pages'], mustBeDone: (place: number) => boolean = () => false) {
  const unread = pages.findIndex(({ pageId, me }) => pageId !== NOBODY_HAS_TO_READ && !me.read) + 1;
  return unread > 1 && mustBeDone(unread - 1) ? unread - 1 : unread;
}

type Options = {
  pages: Lesson['pages'];
  /** The page that the cover stands for: who has left the cover has read it. */
  coveredId?: string;
  /** A page whose code did not come is not read. */
  isThere: (page: Lesson['pages'][number]) => boolean;
  /** Nothing as long as it is not known. */
  langId: number | undefined;
  onRead: (pageId: string, langId: number) => void;
};

/**
 * Marks pages as read: those on which the player has come to rest, and those that quick fingers have turned past without a rest.
 * Each is marked once while the player is open, as soon as it is really there. Gives what is to be told the places that were reached.
 */
export function useReadMarks({ pages, coveredId, isThere, langId, onRead }: Options) {
  const [reached, setReached] = useState<readonly number[]>([]);
  const marked = useRef(new Set<string>());
  const mark = useEffectEvent((pageId: string) => onRead(pageId, langId!));

  const due = reached.flatMap((place) => {
    const page = pages[place - 1];
    return page && page.pageId !== NOBODY_HAS_TO_READ && isThere(page) ? [page.pageId] : [];
  });
  if (coveredId && reached.length > 0) due.push(coveredId);
  const dueIds = langId ? due.join(' ') : '';
  useEffect(() => {
    for (const pageId of dueIds.split(' ').filter(Boolean)) {
      if (marked.current.has(pageId)) continue;
      marked.current.add(pageId);
      void idle(PATIENCE).then(() => mark(pageId));
    }
  }, [dueIds]);

  return (places: readonly number[]) => setReached((before) => [...new Set([...before, ...places])]);
}
