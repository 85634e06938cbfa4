import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { idle } from '@/platform/system/idle';

/** The longest time to wait for the page turn to finish before marking a page as read. */
const IDLE_TIMEOUT_MS = 200;

/** The id of a page that is never marked as read. */
export const OPTIONAL_PAGE_ID = '-1';

type Options<Page> = {
  pages: readonly Page[];
  /**
   * The id of the lesson page that is not shown because the cover takes its place. It is marked as read once the user
   * leaves the cover.
   */
  coveredId?: string;
  /** Whether the page has rendered. Only rendered pages are marked as read. */
  isRendered: (page: Page) => boolean;
  /** Undefined until the language is known. No page is marked before then. */
  langId: number | undefined;
  onRead: (pageId: string, langId: number) => void;
};

/**
 * Marks each page that the user reaches as read, once per visit, after it has rendered. Call the returned function with
 * the indexes of the reached pages.
 */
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
  // Checks again that the page has rendered: a template whose code has just loaded may have thrown meanwhile.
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
