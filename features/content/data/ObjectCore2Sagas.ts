import type { CallResult } from '@/src/core/callResult';
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import { delay, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latestBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { receivedLength } from '@/src/services/normalizeResponse';
import * as appCache from '@/src/state/appCache';
import { save } from '@/src/state/changes';
import * as navigation from '@/src/state/navigation';
import { actions, type FilterParams, type MockItem, type Notion, objectCoreRequest, selectors } from './objectCore2';
import { LOAD_MOCK } from './objectCore2.graphql';
import { objectReadReceipt, sentObjects } from './objectCore2Changes';
import { getGraph, itemsIn } from './objectCore2Graphs';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

export class ObjectCore2Sagas {
  /** Loads the server's description of a filter or form (`mock`). If loading fails, the stored description is kept. */
  static *loadMock({ payload: { notion, mockType } }: Request<'requestLoadMock'>): Saga {
    const result = yield* AuthService.getService().query(LOAD_MOCK, { notion, type: mockType });
    if (!result.ok) return;
    const mock = result.data.mock ? parseJson<unknown>(result.data.mock, undefined) : null;
    if (mock === null || Array.isArray(mock))
      yield* put(actions.loadMockSuccess(notion, mockType, mock as MockItem[] | null));
  }

  static *createFilter({
    payload: { notionName, levelName, filterName, params, limit },
  }: Request<'createFilter'>): Saga {
    const remembered = yield* select(appCache.selectors.keyValue, filterName);
    const working = isRecord(remembered) ? (remembered as FilterParams) : params;
    yield* put(actions.createFilterSuccess([notionName, levelName], filterName, working, params, limit));
  }

  /** Loads a list's next page. A newer load cancels an older one, whose filter parameters may be outdated. */
  static loadMore = withRequest(
    ({ payload }: Request<'loadMore'>) => objectCoreRequest(payload.filterName),
    {},
    function* ({ payload: { notionName, levelName, filterName } }: Request<'loadMore'>): Saga<CallResult | void> {
      // Wait one tick: some screens dispatch `loadMore` just before `createFilter`, which creates the list.
      yield* delay(0);
      const filter = yield* select(selectors.filter, filterName);
      if (!filter) throw new Error(`the list "${filterName}" was not created before it was loaded`);
      const { params, limit, isDirty, offset, loadingStatus } = filter;
      const level = [notionName, levelName] as const;
      const graph = getGraph(level);
      if (!isDirty && (loadingStatus.notFound || loadingStatus.isFullLoaded)) return undefined;

      yield* put(actions.updateLoadingStatus(filterName, { isFetching: true }));
      if (isDirty) yield* put(actions.clearFilterIds(filterName));
      const skip = isDirty ? 0 : offset;
      const result = yield* AuthService.getService().query(graph, { filters: { ...params, skip, limit } });
      if (!result.ok) {
        // Resets `isFetching`, so that the failed page can be retried.
        yield* put(actions.updateLoadingStatus(filterName, { isFetching: false }));
        return result;
      }
      const items = itemsIn(result.data, level);
      const received = receivedLength(items);
      const isFullLoaded = received < limit;
      yield* put(actions.loadMoreSuccess(level, filterName, items, isFullLoaded, received));
      yield* put(
        actions.updateLoadingStatus(filterName, {
          isFetching: false,
          isFullLoaded,
          notFound: skip === 0 && received === 0,
        }),
      );
      return result;
    },
  );

  static *cacheFilter({ payload: { filterName, params } }: Request<'cacheFilter'>): Saga {
    yield* put(appCache.actions.setValue(filterName, params));
  }

  static *resetCacheFilter({ payload: { filterName } }: Request<'resetCacheFilter'>): Saga {
    yield* put(appCache.actions.setValue(filterName, yield* select(selectors.initialParams, filterName)));
  }

  /** Marks an object as read on the server. Skips ids with letters: those objects exist only on this device. */
  static *requestNotifyRead({ payload: { ocId } }: Request<'requestNotifyRead'>): Saga {
    if (ocId && ocId !== '0' && !/[a-z_]/i.test(ocId)) yield* save(objectReadReceipt, { ocId });
  }

  private static *share(notion: Notion, ocIds: readonly string[]): Saga {
    if (ocIds.length > 0)
      yield* put(
        navigation.actions.navigate('shareObjectCore', { notion, ocIds, allowGroups: true, allowRecent: true }),
      );
  }

  static *sendObjectCore({
    payload: { notion, userIds = [], ocIds = [], conversationIds = [] },
  }: Request<'requestSendObjectCore'>): Saga {
    if (ocIds.length > 0) yield* save(sentObjects, { notion, ocIds, userIds, conversationIds });
  }

  static *loop(): Saga {
    yield* watch(
      every(actions.requestLoadMock, ObjectCore2Sagas.loadMock),
      every(actions.createFilter, ObjectCore2Sagas.createFilter),
      latestBy(actions.loadMore, ({ payload }) => payload.filterName, ObjectCore2Sagas.loadMore),
      every(actions.cacheFilter, ObjectCore2Sagas.cacheFilter),
      every(actions.resetCacheFilter, ObjectCore2Sagas.resetCacheFilter),
      every(actions.requestNotifyRead, ObjectCore2Sagas.requestNotifyRead),
      every(actions.requestShareObjectCore, ({ payload }) =>
        ObjectCore2Sagas.share(payload.notion, payload.ocId ? [payload.ocId] : []),
      ),
      every(actions.requestShareMultiObjectCore, ({ payload }) =>
        ObjectCore2Sagas.share(payload.notion, payload.ocIds),
      ),
      every(actions.requestSendObjectCore, ObjectCore2Sagas.sendObjectCore),
    );
  }
}
