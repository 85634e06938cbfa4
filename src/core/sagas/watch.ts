/** Like redux-saga's `takeEvery` and `takeLatest`. In addition, a logout cancels all running handlers. */
import { buffers, eventChannel, type Task } from 'redux-saga';
import type { Effect as RunnerEffect } from 'redux-saga/effects';
import { messageOf } from '@/src/core/callResult';
import { handlerFailed, logout, popError } from '@/src/core/signals';
import { type ActionOf, all, call, cancel, fork, type Pattern, put, race, take, takeFrom } from './effects';

export type Saga<R = void> = Generator<RunnerEffect, R, unknown>;
/** A plain function or a saga. It cannot return an effect such as `put(…)`, because the effect would never run. */
export type Handler<A> = (action: A) => Saga<unknown> | Promise<unknown> | void;
type Binding = () => Saga;

/** Runs a handler, logging its errors and cancelling it on logout. Returns false if a logout cancelled it. */
export function* contained<A>(handler: Handler<A>, action: A): Saga<boolean> {
  try {
    const { signedOut } = yield* race({
      done: call(handler as (action: A) => unknown, action),
      signedOut: take(logout),
    });
    return !signedOut;
  } catch (error) {
    console.error(error);
    yield* put(popError(messageOf(error)));
    yield* put(handlerFailed(String((action as { type?: string } | undefined)?.type), error));
    return true;
  }
}

/** Handles matching actions in a loop. */
const handleEach = <P extends Pattern>(pattern: P, serve: (action: ActionOf<P>) => Saga): Binding => {
  // Start a new generator for each action. A single one would keep the last action, e.g. a password, in memory.
  function* serveNext(): Saga {
    yield* serve(yield* take(pattern));
  }
  return function* () {
    while (true) yield* serveNext();
  };
};

/** Like `takeEvery`: handlers run concurrently. */
export const every = <P extends Pattern>(pattern: P, handler: Handler<ActionOf<P>>): Binding =>
  handleEach(pattern, function* (action) {
    yield* fork(contained<ActionOf<P>>, handler, action);
  });

/** Like `takeLatest`, but cancels only the running handler with the same key. Don't use it for mutations. */
export const latestBy = <P extends Pattern>(
  pattern: P,
  keyOf: (action: ActionOf<P>) => string,
  handler: Handler<ActionOf<P>>,
): Binding => {
  const running = new Map<string, Task>();
  return handleEach(pattern, function* (action) {
    const key = keyOf(action);
    const older = running.get(key);
    if (older) yield* cancel(older);
    const task = yield* fork(contained<ActionOf<P>>, handler, action);
    running.set(key, task);
    void task.toPromise().then(() => running.get(key) === task && running.delete(key));
  });
};

/** Like `takeLatest`: a new action cancels the running handler. Don't use it for mutations. */
export const latest = <P extends Pattern>(pattern: P, handler: Handler<ActionOf<P>>): Binding =>
  latestBy(pattern, () => '', handler);

/** Handles actions with the same key sequentially, in order. A logout drops the queued actions. */
export const queueBy = <P extends Pattern>(
  pattern: P,
  keyOf: (action: ActionOf<P>) => string,
  handler: Handler<ActionOf<P>>,
): Binding => {
  const queues = new Map<string, ActionOf<P>[]>();
  function* drain(key: string, queue: ActionOf<P>[]): Saga {
    while (queue.length > 0) {
      const wasFinished = yield* contained(handler, queue.shift()!);
      if (!wasFinished) queue.length = 0;
    }
    queues.delete(key);
  }
  return handleEach(pattern, function* (action) {
    const key = keyOf(action);
    const waiting = queues.get(key);
    if (waiting) return void waiting.push(action);
    const queue = [action];
    queues.set(key, queue);
    yield* fork(drain, key, queue);
  });
};

/** Handles an external source's events, e.g. network changes, one after another. No event is lost. */
export const eventsOf = <T extends object | string>(
  subscribe: (tell: (event: T) => void) => () => void,
  handler: Handler<T>,
): Binding =>
  function* () {
    const channel = eventChannel<T>(subscribe, buffers.expanding());
    function* serveNext(): Saga {
      yield* contained<T>(handler, yield* takeFrom(channel));
    }
    try {
      while (true) yield* serveNext();
    } finally {
      channel.close();
    }
  };

/** Forks a saga class's watchers, which run for as long as the app does. */
export function* watch(...bindings: Binding[]): Saga {
  yield* all(bindings.map((binding) => fork(binding)));
}
