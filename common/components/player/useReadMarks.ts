import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { idle } from '@/platform/system/idle';

/** The longest time to wait for the app to be idle before a page is marked as read. */
const IDLE_TIMEOUT_MS = 200;

/** The placeholder id of optional pages, which are never marked as read. */
export const OPTIONAL_PAGE_ID = '-1';

type Options<Page> = {
  pages: readonly Page[];
  /** The id of the intro page, which the lesson's cover replaces. Marked as read together with the first page. */
  coveredId?: string;
  /** Whether the page has rendered. Only rendered pages are marked as read. */
  isRendered: (page: Page) => boolean;
  /** The id of the language in which pages are marked as read. No page is marked while it is undefined. */
  langId: number | undefined;
  onRead: (pageId: string, langId: number) => void;
};

/** Marks pages as read, once each. Call the returned function with the indexes of the pages that the user reached. */
export function useReadMarks<Page extends { pageId: string }>({
  pages,
  coveredId,
  isRendered,
  langId,
  onRead,
}: Options<Page>) {
  const [reached, setReached] = useState<readonly number[]>([]);
  const marked = useRef(new Set<string>());

  const due = reached.flatMap((index) => {
    const page = pages[index];
    return page && page.pageId !== OPTIONAL_PAGE_ID && isRendered(page) ? [page.pageId] : [];
  });
  if (coveredId && reached.length > 0) due.push(coveredId);
  // Check `due` again: a page that has failed since then must not be marked as read.
  const mark = useEffectEvent((pageId: string) => {
    if (due.includes(pageId)) onRead(pageId, langId!);
  });
  const dueIds = langId ? due.join(' ') : '';
  useEffect(() => {
    for (const pageId of dueIds.split(' ').filter(Boolean)) {
      if (marked.current.has(pageId)) continue;
      marked.current.add(pageId);
      void idle(IDLE_TIMEOUT_MS).then(() => mark(pageId));
    }
  }, [dueIds]);

  return (indexes: readonly number[]) => setReached((before) => [...new Set([...before, ...indexes])]);
}
