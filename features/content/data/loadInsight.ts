import { type CallResult, fail, success } from '@/src/core/callResult';
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { ResultOf } from '@/src/services/graphql';
import type { INSIGHT } from './insight.graphql';
import type { DocumentPage, Insight } from './types';

type Answer = ResultOf<typeof INSIGHT>['insights'][number];

/** Why the request fails when the back end has no such insight for the user; any other message means that it could not be had. */
export const NO_INSIGHT = 'there is no such insight';

export const insightRequest = (insightId: string) => `load insight ${insightId}`;

/** A page's JSON text names its template; one that does not cannot be shown. */
function toPage({ data, ...page }: Answer['pages'][number]): DocumentPage | undefined {
  const content = parseJson<unknown>(data, undefined);
  return isRecord(content) && typeof content.template === 'string' ? { ...page, data: { template: content.template, data: content.data } } : undefined;
}

/**
 * An insight as the app keeps it: its likes and its bookmark stand with the documents. Pages that cannot be read are left out;
 * without any other there is nothing to show.
 */
export function toInsight({ all: _all, me: _me, pages, ...insight }: Answer): CallResult<Insight> {
  const readable = [...pages].sort((one, other) => one.index - other.index).flatMap((page) => toPage(page) ?? []);
  return pages.length > 0 && readable.length === 0 ? fail('no page can be read') : success({ ...insight, pages: readable });
}
