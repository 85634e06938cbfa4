import type { ResultOf } from '@/src/services/graphql';
import type { INSIGHT } from './insight.graphql';
import { readPageData } from './readPageData';
import type { Insight } from './types';

type Answer = ResultOf<typeof INSIGHT>['insights'][number];

/** Why the request fails when the back end has no such insight for the user; any other message means that it could not be had. */
export const NO_INSIGHT = 'there is no such insight';

export const insightRequest = (insightId: string) => `load insight ${insightId}`;

/** An insight as the app stores it. Its likes and its bookmark are kept in the `document` slice. */
export function toInsight({ all: _all, me: _me, pages, ...insight }: Answer): Insight {
  const inOrder = [...pages].sort((one, other) => one.index - other.index);
  return { ...insight, pages: inOrder.map((page) => ({ ...page, data: readPageData(page.data) })) };
}
