import type { ResultOf } from '@/src/services/graphql';
import type { INSIGHT } from './insight.graphql';
import { readPageData } from './readPageData';
import type { Insight } from './types';

type Answer = ResultOf<typeof INSIGHT>['insights'][number];

export const insightRequest = (insightId: string) => `load insight ${insightId}`;

/** Converts a response to an article (insight). Drops likes and bookmarks, which the `document` slice stores. */
export function toInsight({ all: _all, me: _me, pages, ...insight }: Answer): Insight {
  const inOrder = [...pages].sort((one, other) => one.index - other.index);
  return { ...insight, pages: inOrder.map((page) => ({ ...page, data: readPageData(page.data) })) };
}
