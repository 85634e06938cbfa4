import { photosSince } from '@/features/media/data/photoChange';
import { type CallResult, success } from '@/src/core/callResult';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { receivedLength } from '@/src/services/normalizeResponse';
import { pendingChangesSince } from '@/src/state/changes';
import { EVENTS, type EventAnswer } from './calendar.graphql';
import { eventCover, eventDeletion } from './eventChanges';

/** The server's maximum page size. */
export const MAX_PAGE_SIZE = 500;

/** One page of events. `events` lacks those the user has just deleted. `received`, for the next offset, counts them. */
type Page = { events: readonly EventAnswer[]; received: number; isLast: boolean };

/** Loads one page of events. Applies the user's latest deletions and new cover images, which the response may lack. */
export function* loadEvents({
  limit = MAX_PAGE_SIZE,
  ...filters
}: {
  limit?: number;
  [more: string]: unknown;
}): Saga<CallResult<Page>> {
  const since = Date.now();
  const result = yield* AuthService.getService().query(EVENTS, { filters: { ...filters, limit } });
  if (!result.ok) return result;
  const deleted = yield* pendingChangesSince(eventDeletion, since);
  const covers = yield* photosSince(eventCover, since);
  const events = result.data.Event.filter(({ ocId }) => !deleted[ocId]).map((event) => {
    const cover = covers[event.ocId];
    if (!cover) return event;
    return {
      ...event,
      descriptions: [...event.descriptions, { name: 'imageCover', isSettled: true, data: JSON.stringify(cover) }],
    };
  });
  const received = receivedLength(result.data.Event);
  return success({ events, received, isLast: received < limit });
}
