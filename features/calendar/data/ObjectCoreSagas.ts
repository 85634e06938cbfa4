import { LOAD_MOCK } from '@/features/content/data/objectCore2.graphql';
import { objectCoreRequest } from '@/features/content/data/objectCore2';
import * as me from '@/features/people/data/me';
import { type CallResult, success } from '@/src/core/callResult';
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { PayloadOf } from '@/src/core/slice';
import { all, call, put, select } from '@/src/core/tasks/effects';
import { withRequest } from '@/src/core/tasks/requests';
import { every, latestBy, type Steps, watch } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import { isRefusal } from '@/src/services/graphqlClient';
import * as appCache from '@/src/state/appCache';
import { untilNextTry } from '@/src/state/askUntilSuccess';
import { save } from '@/src/state/changes';
import { submit } from '@/src/state/forms';
import * as navigation from '@/src/state/navigation';
import type { EventAnswer } from './calendar.graphql';
import type { CalendarEvent } from './calendarEvent';
import * as event from './event';
import { eventCover, eventDeletion, type EventFields, eventForm, newEvent } from './eventChanges';
import { isWithin } from './eventDays';
import { loadEvents } from './loadEvents';
import { actions, selectors } from './objectCore';

type Payload<Name extends keyof typeof actions> = { payload: PayloadOf<(typeof actions)[Name]> };
/** Days of a month, as `mergeMore` gets them. */
type Days = { dateStart?: { before?: string }; dateEnd?: { after?: string } };

/** Pages of one month: more would be no calendar any more. */
const MOST_PAGES = 10;
const PAGES_ROUTE = 'objectCore_create_no_header';

/** The requests under which one event is loaded, and under which its form is sent. */
export const loadRequest = (ocId: string) => `load event ${ocId}`;
export const saveRequest = (ocId: string) => `save event ${ocId}`;
export const START_REQUEST = 'new event';

/** Serves the lists of events, what their owners change, and the pages on which they make one. */
export class ObjectCoreSagas {
  /** The days and the order are the screen's; what else the user chose last comes back. A list of everything begins with what is on the device. */
  static *createFilter({ payload: { notion, filterName, params, limit } }: Payload<'createFilter'>): Steps {
    const remembered = yield* select(appCache.selectors.keyValue, filterName);
    const { search: _search, ...chosen } = isRecord(remembered) ? remembered : {};
    const working = { ...chosen, ...params };
    const isEverything = Object.keys(working).every((key) => key.startsWith('sort'));
    const held = Object.values(yield* select(selectors.objects)).filter((object) => object.notion === notion && object.status === 'ACTIVE');
    yield* put(actions.createFilterSuccess(notion, filterName, working, params, limit, isEverything ? held.map(({ ocId }) => ocId) : []));
  }

  static *cacheFilter({ payload: { filterName, params } }: Payload<'cacheFilter'>): Steps {
    yield* put(appCache.actions.setValue(filterName, params));
  }

  static *resetCacheFilter({ payload: { filterName } }: Payload<'resetCacheFilter'>): Steps {
    yield* put(appCache.actions.deleteKey(filterName));
  }

  /** The filter as it is asked for now. What belongs to other params leaves its list. */
  private static *begin(filterName: string) {
    const filter = yield* select(selectors.filter, filterName);
    if (filter?.isDirty) yield* put(actions.clearFilterIds(filterName));
    return yield* select(selectors.filter, filterName);
  }

  static loadMore = withRequest(
    ({ payload }: Payload<'loadMore'>) => objectCoreRequest(payload.filterName),
    {},
    function* ({ payload: { filterName } }: Payload<'loadMore'>): Steps<CallResult | void> {
      const filter = yield* ObjectCoreSagas.begin(filterName);
      if (!filter || filter.loadingStatus.isFullLoaded) return undefined;
      const { params, listed, ids, limit } = filter;
      yield* put(actions.setLoadingStatus(filterName, true));
      const page = yield* loadEvents({ ...params, skip: ids.length, limit });
      if ((yield* select(selectors.filter, filterName))?.listed !== listed) return undefined;
      if (page.ok) yield* put(actions.addObjects(filterName, page.data.events));
      yield* put(actions.setLoadingStatus(filterName, false, page.ok && page.data.isLast));
      return page;
    },
  );

  /** Goes on until it has everything, over a lost network too, unless the list begins anew meanwhile. */
  static *mergeMore({ payload: { filterName, secondaryParams } }: Payload<'mergeMore'>): Steps {
    const filter = yield* ObjectCoreSagas.begin(filterName);
    if (!filter) return;
    const found: EventAnswer[] = [];
    for (let pages = 0; pages < MOST_PAGES;) {
      const page = yield* loadEvents({ ...filter.params, ...secondaryParams, skip: found.length });
      if ((yield* select(selectors.filter, filterName))?.listed !== filter.listed) return;
      if (page.ok) {
        found.push(...page.data.events);
        pages += 1;
        if (page.data.isLast) break;
      } else if (isRefusal(page.error)) return;
      else yield* untilNextTry();
    }
    yield* ObjectCoreSagas.forgetMissing(filterName, secondaryParams as Days, found);
    yield* put(actions.addObjects(filterName, found));
  }

  /** Events of these days that the back end no longer has: others have deleted or moved them. */
  private static *forgetMissing(filterName: string, { dateStart, dateEnd }: Days, found: readonly EventAnswer[]): Steps {
    if (!dateStart?.before || !dateEnd?.after) return;
    const [after, before] = [Date.parse(dateEnd.after), Date.parse(dateStart.before)];
    const isFound = new Set(found.map(({ ocId }) => ocId));
    const objects = yield* select(selectors.objects);
    for (const ocId of yield* select(selectors.filterResult, filterName)) {
      const held = objects[ocId] as CalendarEvent | undefined;
      if (held && !isFound.has(ocId) && isWithin(held, after, before)) yield* put(actions.removeById(ocId));
    }
  }

  static *loadMock({ payload: { notion, mockType } }: Payload<'requestLoadMock'>): Steps {
    const result = yield* AuthService.getService().query(LOAD_MOCK, { notion, type: mockType });
    const mock = result.ok ? parseJson<object | undefined>(result.data.mock, undefined) : undefined;
    if (typeof mock === 'object') yield* put(actions.loadMockSuccess(notion, mockType, mock as never));
  }

  static loadSingle = withRequest(
    ({ payload }: Payload<'requestLoadSingleObjectCore'>) => loadRequest(payload.ocId),
    {},
    function* ({ payload: { ocId, forceReload } }: Payload<'requestLoadSingleObjectCore'>): Steps<CallResult | void> {
      if (!forceReload && (yield* select(selectors.object, ocId))) return undefined;
      const result = yield* loadEvents({ ocIds: [ocId] });
      if (result.ok) yield* put(actions.updateObjects(result.data.events));
      return result;
    },
  );

  static *removeUser({ payload: { notions } }: Payload<'requestRemoveUserIds'>): Steps {
    const userId = yield* select(me.selectors.userId);
    if (userId) yield* put(actions.removeUserId(notions, userId));
  }

  /** What the user deletes or takes a picture for is there at once; the form's fields when the back end has them. */
  static *update({ payload: { ocId, params } }: Payload<'requestUpdateObjectCore'>): Steps {
    if (params.status?.data === 'INACTIVE') {
      const filters = Object.entries(yield* select(selectors.filters));
      const filterNames = filters.flatMap(([name, { ids }]) => (ids.includes(ocId) ? [name] : []));
      yield* save(eventDeletion, { ocId, filterNames });
    } else if (params.imageCover) {
      const address = String(params.imageCover.data);
      yield* put(actions.setDescriptionValue(ocId, 'imageCover', address));
      yield* save(eventCover, { ocId, address });
    } else yield* ObjectCoreSagas.submitForm({ ocId, fields: params as EventFields });
  }

  private static submitForm = withRequest(
    ({ ocId }: { ocId: string }) => saveRequest(ocId),
    {},
    function* ({ ocId, fields }: { ocId: string; fields: EventFields }): Steps<CallResult> {
      const result = yield* submit(eventForm, ocId, fields);
      if (!result.ok) return result;
      yield* put(actions.updateObjects([result.data.Event.update]));
      const shown = yield* select(event.selectors.content);
      if (shown && !('error' in shown) && shown.ocId === ocId) yield* put(event.actions.requestLoadEvent(ocId));
      for (const filterName of Object.keys(yield* select(selectors.filters))) yield* put(actions.mergeMore(filterName, { ocIds: [ocId] }));
      return result;
    },
  );

  /** A draft that was left unfinished is gone on with. */
  static startPages = withRequest(
    START_REQUEST,
    {},
    function* ({ payload: { notion, mockType, filterName, additionnalParams } }: Payload<'requestStartObjectCorePages'>): Steps<CallResult | void> {
      const { draft } = yield* all({
        draft: call(ObjectCoreSagas.takeDraft, additionnalParams.defaultTitle ?? ''),
        mock: call(ObjectCoreSagas.loadMock, actions.requestLoadMock(notion, mockType)),
      });
      if (!draft.ok) return draft;
      const [stepName] = Object.keys(yield* select(selectors.mock, notion, mockType));
      if (stepName === undefined) return undefined;
      yield* put(actions.clearStepNameHistory());
      yield* put(actions.setStepName(stepName));
      yield* put(navigation.actions.navigate(PAGES_ROUTE, { stepName, notion, mockType, filterName, ocId: draft.data, additionnalParams }));
      return undefined;
    },
  );

  private static *takeDraft(title: string): Steps<CallResult<string>> {
    const meId = yield* select(me.selectors.userId);
    const left = Object.values(yield* select(selectors.objects)).find(({ status, owner }) => status === 'DRAFT' && owner === meId);
    if (left) {
      const result = yield* loadEvents({ ocIds: [left.ocId] });
      if (!result.ok || result.data.events.some(({ status }) => status === 'DRAFT')) return success(left.ocId);
      yield* put(actions.removeById(left.ocId));
    }
    const result = yield* submit(newEvent, 'draft', { title });
    if (!result.ok) return result;
    yield* put(actions.updateObjects([result.data.Event.create]));
    return success(result.data.Event.create.ocId);
  }

  static *goBackStep(): Steps {
    yield* put(navigation.actions.goBack());
  }

  static *loop(): Steps {
    yield* watch(
      every(actions.createFilter, ObjectCoreSagas.createFilter),
      every(actions.cacheFilter, ObjectCoreSagas.cacheFilter),
      every(actions.resetCacheFilter, ObjectCoreSagas.resetCacheFilter),
      latestBy(actions.loadMore, ({ payload }) => payload.filterName, ObjectCoreSagas.loadMore),
      latestBy(actions.mergeMore, ({ payload }) => JSON.stringify(payload), ObjectCoreSagas.mergeMore),
      every(actions.requestLoadMock, ObjectCoreSagas.loadMock),
      every(actions.requestLoadSingleObjectCore, ObjectCoreSagas.loadSingle),
      every(actions.requestRemoveUserIds, ObjectCoreSagas.removeUser),
      every(actions.requestUpdateObjectCore, ObjectCoreSagas.update),
      every(actions.requestStartObjectCorePages, ObjectCoreSagas.startPages),
      every(actions.goBackStep, ObjectCoreSagas.goBackStep),
    );
  }
}
