import { type FilterParams, objectCoreRequest } from '@/features/content/data/objectCore2';
import type { CallResult } from '@/src/core/callResult';
import { isRecord } from '@/src/core/objects';
import { put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latestBy, type Saga, watch } from '@/src/core/sagas/watch';
import * as appCache from '@/src/state/appCache';
import { untilNextRetry } from '@/src/state/askUntilSuccess';
import type { EventAnswer } from './calendar.graphql';
import { isWithin } from './eventDays';
import { loadEvents } from './loadEvents';
import { actions, type ObjectCoreState, selectors } from './objectCore';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
type Objects = ObjectCoreState['fullById'];
/** Selects events that overlap a period: `dateStart.before` is the period's end, `dateEnd.after` is its start. */
type Days = { dateStart?: { before?: string }; dateEnd?: { after?: string } };

/** A safety limit on the number of pages loaded for one month. */
const MAX_PAGES = 10;

/** The request name for loading e.g. one month's events into a list. */
export const mergeRequest = (filterName: string, secondaryParams: FilterParams) =>
  `${objectCoreRequest(filterName)} ${JSON.stringify(secondaryParams)}`;

/** Loads the event lists. */
export class ObjectListSagas {
  /** Creates an event list, filtered as the user last chose. An unfiltered list shows the cached events at once. */
  static *createFilter({ payload: { notion, filterName, params, limit } }: Request<'createFilter'>): Saga {
    const remembered = yield* select(appCache.selectors.keyValue, filterName);
    const { search: _search, ...chosen } = isRecord(remembered) ? remembered : {};
    const working = { ...chosen, ...params };
    const isEverything = Object.keys(working).every((key) => key.startsWith('sort'));
    const held = Object.values(yield* select(selectors.objects)).filter(
      (object) => object.notion === notion && object.status === 'ACTIVE',
    );
    yield* put(
      actions.createFilterSuccess(
        notion,
        filterName,
        working,
        params,
        limit,
        isEverything ? held.map(({ ocId }) => ocId) : [],
      ),
    );
  }

  static *cacheFilter({ payload: { filterName, params } }: Request<'cacheFilter'>): Saga {
    yield* put(appCache.actions.setValue(filterName, params));
  }

  static *resetCacheFilter({ payload: { filterName } }: Request<'resetCacheFilter'>): Saga {
    yield* put(appCache.actions.deleteKey(filterName));
  }

  /** Returns a list's state. Empties the list first if its filters have changed since it was loaded. */
  private static *selectCleanFilter(filterName: string) {
    const filter = yield* select(selectors.filter, filterName);
    if (filter?.isDirty) yield* put(actions.clearFilterIds(filterName));
    return yield* select(selectors.filter, filterName);
  }

  static loadMore = withRequest(
    ({ payload }: Request<'loadMore'>) => objectCoreRequest(payload.filterName),
    {},
    function* ({ payload: { filterName } }: Request<'loadMore'>): Saga<CallResult | void> {
      const filter = yield* ObjectListSagas.selectCleanFilter(filterName);
      if (!filter || filter.loadingStatus.isFullLoaded) return undefined;
      const { params, listed, offset, limit } = filter;
      const before = yield* select(selectors.objects);
      yield* put(actions.setLoadingStatus(filterName, true));
      const page = yield* loadEvents({ ...params, skip: offset, limit });
      if ((yield* select(selectors.filter, filterName))?.listed !== listed) return undefined;
      if (page.ok) {
        yield* put(actions.setOffset(filterName, offset + page.data.received));
        yield* ObjectListSagas.add(filterName, page.data.events, before);
      }
      yield* put(actions.setLoadingStatus(filterName, false, page.ok && page.data.isLast));
      return page;
    },
  );

  /** Loads every remaining page of an event list, stopping at the first failure. */
  static *loadAll({ payload: { filterName } }: Request<'loadAll'>): Saga {
    while (true) {
      const page = (yield* ObjectListSagas.loadMore(actions.loadMore(filterName))) as CallResult | undefined;
      if (!page?.ok) return;
    }
  }

  /** Loads more events into a list. `secondaryParams`, such as the dates of one month, apply to this load only. */
  static mergeMore = withRequest(
    ({ payload }: Request<'mergeMore'>) => mergeRequest(payload.filterName, payload.secondaryParams),
    {},
    function* ({ payload: { filterName, secondaryParams } }: Request<'mergeMore'>): Saga<CallResult | void> {
      const filter = yield* ObjectListSagas.selectCleanFilter(filterName);
      if (!filter) return undefined;
      const before = yield* select(selectors.objects);
      const found: EventAnswer[] = [];
      for (let pages = 0, skip = 0; pages < MAX_PAGES;) {
        const page = yield* loadEvents({ ...filter.params, ...secondaryParams, skip });
        if ((yield* select(selectors.filter, filterName))?.listed !== filter.listed) return undefined;
        if (page.ok) {
          found.push(...page.data.events);
          pages += 1;
          skip += page.data.received;
          if (page.data.isLast) break;
        } else if (!page.retry) return page;
        else yield* untilNextRetry();
      }
      const held = yield* select(selectors.objects);
      for (const ocId of missingIn(found, before, filter.ids, secondaryParams as Days))
        if (held[ocId] === before[ocId]) yield* put(actions.removeById(ocId));
      yield* ObjectListSagas.add(filterName, found, before);
      return undefined;
    },
  );

  /** Adds loaded events to a list. `before` has the events at the request's start: later edits and deletions stay. */
  private static *add(filterName: string, found: readonly EventAnswer[], before: Objects): Saga {
    const held = yield* select(selectors.objects);
    const current = found.filter(({ ocId }) => held[ocId] || !before[ocId]);
    const newer = current.flatMap(({ ocId }) => (held[ocId] === before[ocId] ? [] : [ocId]));
    yield* put(actions.addObjects(filterName, current, newer));
  }

  static *loop(): Saga {
    yield* watch(
      every(actions.createFilter, ObjectListSagas.createFilter),
      every(actions.cacheFilter, ObjectListSagas.cacheFilter),
      every(actions.resetCacheFilter, ObjectListSagas.resetCacheFilter),
      latestBy(actions.loadMore, ({ payload }) => payload.filterName, ObjectListSagas.loadMore),
      latestBy(actions.loadAll, ({ payload }) => payload.filterName, ObjectListSagas.loadAll),
      latestBy(actions.mergeMore, ({ payload }) => JSON.stringify(payload), ObjectListSagas.mergeMore),
    );
  }
}

/** The ids of cached events that the response no longer contains, because another user has deleted or moved them. */
function missingIn(
  found: readonly EventAnswer[],
  held: Objects,
  ids: readonly string[],
  { dateStart, dateEnd }: Days,
): readonly string[] {
  if (!dateStart?.before || !dateEnd?.after) return [];
  const [after, before] = [Date.parse(dateEnd.after), Date.parse(dateStart.before)];
  const isFound = new Set(found.map(({ ocId }) => ocId));
  return ids.filter((ocId) => held[ocId] && !isFound.has(ocId) && isWithin(held[ocId], after, before));
}
