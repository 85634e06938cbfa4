import { applyMiddleware, legacy_createStore } from 'redux';
import createSagaMiddleware from 'redux-saga';
import { rootReducer } from '@/src/app/store/reducer';
import { type CallResult, fail, success } from '@/src/core/callResult';
import { delay } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import type { GraphQLClientService } from '@/src/services/GraphQLClientService';
import * as app from '@/src/state/app';
import { actions, type FilterParams, type Level, objectCoreRequest, selectors } from './objectCore2';
import { ObjectCore2Sagas } from './ObjectCore2Sagas';
import { registerObjectCore } from './objectCore2Graphs';

const LEVEL: Level = ['Event', 'all'];
const NAME = 'events';
type Filters = FilterParams & { skip: number; limit: number };

jest.useFakeTimers();
const later = (milliseconds = 1) => jest.advanceTimersByTimeAsync(milliseconds);

/** Starts a store with a fake server. `counts` has the number of results for each search text. */
function start(counts: Record<string, number>) {
  const asked: Filters[] = [];
  const world = { isDown: false };
  const query = function* (_graph: unknown, { filters }: { filters: Filters }): Saga<CallResult> {
    asked.push(filters);
    const { search = '', skip, limit } = filters;
    // Delay the response to a longer search text, so that responses can arrive out of order.
    yield* delay(search.length);
    if (world.isDown) return fail('no');
    const ids = Array.from({ length: counts[search] ?? 0 }, (_, index) => `${search}${index}`);
    return success({ custom: { Event: ids.slice(skip, skip + limit).map((ocId) => ({ ocId })) } });
  };
  AuthService.setService({ query } as unknown as GraphQLClientService);
  registerObjectCore(LEVEL, 'query');
  const runner = createSagaMiddleware();
  const store = legacy_createStore(rootReducer, applyMiddleware(runner));
  runner.run(ObjectCore2Sagas.loop);
  const list = () => selectors.ids(store.getState(), NAME).length;
  return {
    store,
    asked,
    world,
    list,
    more: () => store.dispatch(actions.loadMore(LEVEL, NAME)),
    status: () => selectors.loadingStatus(store.getState(), NAME),
  };
}

test('pages through a list to its end and can retry a failed page', async () => {
  const { store, asked, world, list, more, status } = start({ '': 12 });
  store.dispatch(actions.createFilter(LEVEL, NAME, {}, 5));
  more();
  await later();
  expect([list(), status()]).toEqual([5, { isFetching: false, isFullLoaded: false, notFound: false }]);
  world.isDown = true;
  more();
  await later();
  expect([
    list(),
    status().isFullLoaded,
    app.selectors.listState(store.getState(), objectCoreRequest(NAME), false),
  ]).toEqual([5, false, 'failed']);
  world.isDown = false;
  for (let page = 0; page < 4; page += 1) {
    more();
    await later();
  }
  expect([list(), status().isFullLoaded, asked.map(({ skip }) => skip)]).toEqual([12, true, [0, 5, 5, 10]]);
});

test('a list ignores the response to an outdated search, and returns to its initial filter when reset', async () => {
  const { store, list, more, status } = start({ '': 3, lipstick: 4, red: 1, none: 0 });
  store.dispatch(actions.createFilter(LEVEL, NAME));
  store.dispatch(actions.changeFilterParams(NAME, { search: 'lipstick' }));
  more();
  await later(2);
  store.dispatch(actions.changeFilterParams(NAME, { search: 'red' }));
  more();
  await later(20);
  expect(selectors.ids(store.getState(), NAME)).toEqual(['red0']);

  store.dispatch(actions.changeFilterParams(NAME, { search: 'none' }));
  more();
  await later(20);
  expect([list(), status().notFound]).toEqual([0, true]);
  store.dispatch(actions.resetFilter(NAME));
  more();
  await later(20);
  expect([list(), status().notFound]).toEqual([3, false]);
});

test('the saved filters of a list are restored when its screen creates the list again', async () => {
  const { store, asked, more } = start({ red: 1 });
  store.dispatch(actions.cacheFilter(NAME, { search: 'red' }));
  store.dispatch(actions.createFilter(LEVEL, NAME, { sort: 'date' }));
  more();
  await later(20);
  expect([asked[0]!.search, selectors.initialParams(store.getState(), NAME)]).toEqual(['red', { sort: 'date' }]);
  store.dispatch(actions.resetCacheFilter(NAME));
  store.dispatch(actions.createFilter(LEVEL, NAME));
  expect(selectors.filter(store.getState(), NAME)!.params).toEqual({ sort: 'date' });
});
