import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { idle } from '@/platform/system/idle';

/** Milliseconds that a mark waits at most for the page turn to finish. */
const IDLE_TIMEOUT = 200;

/** The id of a page that is never marked as read. */
export const OPTIONAL_PAGE_ID = '-1';

type Options<Page> = {
  pages: readonly Page[];
  /** The page that a lesson's cover replaces: it is read once the cover is left. */
  coveredId?: string;
  /** A page that could not be rendered is not read. */
  isThere: (page: Page) => boolean;
  /** Undefined until it is known. */
  langId: number | undefined;
  onRead: (pageId: string, langId: number) => void;
};

/** Marks each reached page as read, once per visit and as soon as it is rendered. Returns the function that reports reached page indexes. */
export function useReadMarks<Page extends { pageId: string }>({
  pages,
  coveredId,
  isThere,
  langId,
  onRead,
}: Options<Page>) {
  const [reached, setReached] = useState<readonly number[]>([]);
  const marked = useRef(new Set<string>());

  const due = reached.flatMap((index) => {
    const page = pages[index];
    return page && page.pageId !== OPTIONAL_PAGE_ID && isThere(page) ? [page.pageId] : [];
  });
  if (coveredId && reached.length > 0) due.push(coveredId);
  // Checked again: a template whose code has just loaded may have thrown meanwhile.
  const mark = useEffectEvent((pageId: string) => {
    if (due.includes(pageId)) onRead(pageId, langId!);
  });
  const dueIds = langId ? due.join(' ') : '';
  useEffect(() => {
    for (const pageId of dueIds.split(' ').filter(Boolean)) {
      if (marked.current.has(pageId)) continue;
      marked.current.add(pageId);
      void idle(IDLE_TIMEOUT).then(() => mark(pageId));
    }
  }, [dueIds]);

  return (indexes: readonly number[]) => setReached((before) => [...new Set([...before, ...indexes])]);
}
