import { useEffect, useState } from 'react';
import { useTemplates } from '../templates';

/** "unavailable" means that the code of the page is not loaded, or that the app has no code for such a page. */
export type PageStatus = 'unavailable' | 'ready' | 'failed';

type Page = { pageId: string; data: { template: string } };

/** Loads the code of all pages in advance, since the device may go offline, and tracks which pages can be shown. */
export function usePageStatus(category: string, pages: readonly Page[]) {
  const { getTemplate } = useTemplates();
  const [loaded, setLoaded] = useState<readonly string[]>([]);
  const [failed, setFailed] = useState<readonly string[]>([]);
  useEffect(() => {
    for (const name of new Set(pages.map(({ data }) => data.template))) {
      const { preload, arrival } = getTemplate(category, name);
      void preload?.();
      void arrival?.then(() => setLoaded((before) => [...before, name]));
    }
  }, [category, pages, getTemplate]);

  function statusOf({ pageId, data }: Page): PageStatus {
    if (data.template === '' || failed.includes(pageId)) return 'failed';
    return loaded.includes(data.template) ? 'ready' : 'unavailable';
  }
  return { statusOf, setFailed: ({ pageId }: Page) => setFailed((before) => [...before, pageId]) };
}
