import type { ResultOf } from '@/src/services/graphql';
import type { INSIGHT } from './insight.graphql';
import { readPageData } from './readPageData';
import type { Insight } from './types';

type Answer = ResultOf<typeof INSIGHT>['insights'][number];

/** The failure message when the back end has no such insight for the user. Any other message is a load error. */
export const NO_INSIGHT = 'there is no such insight';

export const insightRequest = (insightId: string) => `load insight ${insightId}`;

/** Converts a response to an `Insight`. Likes and the bookmark are left out: the `document` slice holds them. */
export function toInsight({ all: _all, me: _me, pages, ...insight }: Answer): Insight {
  const inOrder = [...pages].sort((one, other) => one.index - other.index);
  return { ...insight, pages: inOrder.map((page) => ({ ...page, data: readPageData(page.data) })) };
}
