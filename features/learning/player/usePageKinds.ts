import { useEffect, useState } from 'react';
import { useTemplates } from '@/common/components/templates';
import type { Lesson } from '../data/catalogue';

/** Fetches the code of every page kind with the lesson, since the network may go at any moment. Tells whose code is there. */
export function usePageKinds(pages: Lesson['pages']): readonly string[] {
  const { getTemplate } = useTemplates();
  const [arrived, setArrived] = useState<readonly string[]>([]);
  useEffect(() => {
    for (const name of new Set(pages.map(({ data }) => data.template))) {
      const { preload, arrival } = getTemplate('learning', name);
      void preload?.();
      void arrival?.then(() => setArrived((before) => [...before, name]));
    }
  }, [pages, getTemplate]);
  return arrived;
}
