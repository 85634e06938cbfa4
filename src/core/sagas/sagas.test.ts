import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { applyMiddleware, legacy_createStore, type UnknownAction } from 'redux';
import createSagaMiddleware from 'redux-saga';
import { fail } from '@/src/core/callResult';
import { logout, popError, setRequestFail, setRequestSuccess, startRequest } from '@/src/core/signals';
import { action } from '@/src/core/slice';
import { delay, put, spawn } from './effects';
import { ask, requestEnd, withRequest } from './requests';
import { every, type Handler, latest, latestBy, queueBy, watch } from './watch';

const work = action('work', (id: string, milliseconds: number) => ({ id, milliseconds }));
const later = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);
jest.useFakeTimers();

/** Runs a saga on a store that records every dispatched action. */
function start(task: () => Generator) {
  const seen: UnknownAction[] = [];
  const runner = createSagaMiddleware();
  const store = legacy_createStore(
    (count: number = 0, incoming: UnknownAction) => count + seen.push(incoming),
    applyMiddleware(runner),
  );
  return { store, seen, task: runner.run(task) };
}

const byId = ({ payload }: ReturnType<typeof work>) => payload.id;

/** Dispatches the actions "a", "b" and "a", and logs when each handler starts ("+a") and ends ("-a"). */
async function run(bind: (handler: Handler<ReturnType<typeof work>>) => Parameters<typeof watch>[0]) {
  const log: string[] = [];
  const { store } = start(() =>
    watch(
      bind(function* ({ payload }) {
        log.push(`+${payload.id}`);
        yield* delay(payload.milliseconds);
        log.push(`-${payload.id}`);
      }),
    ),
  );
  store.dispatch(work('a', 20));
  store.dispatch(work('b', 5));
  store.dispatch(work('a', 5));
  await later(60);
  return log.join(' ');
}

test.each<[string, Parameters<typeof run>[0], string]>([
  ['`every` runs handlers concurrently', (handler) => every(work, handler), '+a +b +a -b -a -a'],
  ['`latest` cancels older handlers', (handler) => latest(work, handler), '+a +b +a -a'],
  ['`latestBy` cancels older handlers with the same key', (handler) => latestBy(work, byId, handler), '+a +b +a -b -a'],
  [
    '`queueBy` runs handlers with the same key in order',
    (handler) => queueBy(work, byId, handler),
    '+a +b -b -a +a -a',
  ],
])(
  'when several actions arrive at once, their handlers run concurrently, one by one, or are cancelled: %s',
  async (_behaviour, bind, expected) => {
    expect(await run(bind)).toBe(expected);
  },
);

test('an error in a saga handler marks its request as failed, and does not stop other handlers', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const { store, seen } = start(() =>
    watch(
      every(
        work,
        withRequest('work', {}, function* ({ payload }: ReturnType<typeof work>) {
          if (payload.id === 'bad') throw new Error('broken');
          return payload.id === 'refused' ? fail('no') : undefined;
        }),
      ),
    ),
  );
  for (const id of ['bad', 'refused', 'good']) store.dispatch(work(id, 0));
  const ends = seen.filter((a) => [setRequestFail, setRequestSuccess, popError].some((creator) => creator.match(a)));
  expect(ends.map((a) => a.payload)).toEqual([
    { requestName: 'work', message: 'broken' },
    { message: 'broken' },
    { requestName: 'work', message: 'no' },
    { requestName: 'work' },
  ]);
});

test('a handler that waits for a request stops with it when a newer action cancels the handler', async () => {
  const ended: string[] = [];
  const { store } = start(() =>
    watch(
      latest(work, function* ({ payload }) {
        yield* withRequest<void>('load', {}, function* () {
          yield* delay(payload.milliseconds);
        })();
        ended.push(payload.id);
      }),
    ),
  );
  store.dispatch(work('older', 10));
  store.dispatch(work('newer', 10));
  await later(30);
  expect(ended).toEqual(['newer']);
});

test('signing out cancels running and queued saga handlers, while later actions are handled normally', async () => {
  const ended: string[] = [];
  const { store, seen } = start(() =>
    watch(
      queueBy(
        work,
        () => '',
        withRequest('work', {}, function* ({ payload }: ReturnType<typeof work>) {
          yield* delay(payload.milliseconds);
          ended.push(payload.id);
        }),
      ),
    ),
  );
  store.dispatch(work('running', 10));
  store.dispatch(work('queued', 0));
  store.dispatch(logout());
  store.dispatch(work('next user', 0));
  await later(30);
  expect(ended).toEqual(['next user']);
  expect(seen.filter(startRequest.match)).toHaveLength(2);
  expect(seen.filter(setRequestFail.match)).toHaveLength(1);
});

test("watchers don't keep a handled action's payload, such as a password, in memory", async () => {
  setFlagsFromString('--expose_gc');
  const runner = createSagaMiddleware();
  const store = legacy_createStore(() => 0, applyMiddleware(runner));
  const enter = action<object>('enter');
  const handle = () => {};
  runner.run(() =>
    watch(
      every(enter, handle),
      latest(enter, handle),
      queueBy(enter, () => '', handle),
    ),
  );
  const send = () => {
    const payload = { password: 'secret' };
    store.dispatch(enter(payload));
    return new WeakRef(payload);
  };
  const sent = send();
  await later(0);
  (runInNewContext('gc') as () => void)();
  expect(sent.deref()).toBeUndefined();
});

test('`ask` does not miss a result that a saga dispatches immediately', async () => {
  const done = action<string>('done');
  const { task } = start(function* () {
    yield* spawn(() =>
      watch(
        every(work, function* ({ payload }) {
          yield* put(done(payload.id));
        }),
        every(
          done,
          withRequest('slow', {}, function* () {
            return fail('offline');
          }),
        ),
      ),
    );
    const [answer, end] = yield* ask([work('now', 0)], [done, requestEnd('slow')]);
    return [answer.payload, setRequestFail.match(end)];
  });
  expect(await Promise.race([task.toPromise(), later(50)])).toEqual(['now', true]);
});
