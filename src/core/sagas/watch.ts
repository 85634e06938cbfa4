/**
 * How a task class binds its handlers. Every handler ends when the user signs out, and an unexpected
 * error in one ends that handler alone: it is logged and the watchers live on.
 */
import { buffers, eventChannel, type Task } from 'redux-saga';
import type { Effect as RunnerEffect } from 'redux-saga/effects';
import { messageOf } from '@/src/core/callResult';
import { handlerFailed, logout, popError } from '@/src/core/signals';
import { type ActionOf, all, call, cancel, fork, type Pattern, put, race, take, takeFrom } from './effects';

/** A handler may be a plain function or a task; what it returns is for its other callers. */
export type Handler<A> = (action: A) => unknown;
export type Saga<R = void> = Generator<RunnerEffect, R, unknown>;
type Binding = () => Saga;

/** Runs one handler to its end, its failure or the next logout. True when it was not cut short by a logout. */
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

/**
 * Takes one action after the other. Each has steps of its own, which end before the next one is waited for: what an action
 * carried, such as a password, would otherwise stay in memory for as long as no other one comes.
 */
const forEach = <P extends Pattern>(pattern: P, serve: (action: ActionOf<P>) => Saga): Binding => {
  function* serveNext(): Saga {
    yield* serve(yield* take(pattern));
  }
  return function* () {
    while (true) yield* serveNext();
  };
};

/** Handlers of one action run side by side. */
export const every = <P extends Pattern>(pattern: P, handler: Handler<ActionOf<P>>): Binding =>
  forEach(pattern, function* (action) {
    yield* fork(contained<ActionOf<P>>, handler, action);
  });

/** A newer action ends the handler of the older one that has the same key. For reads only: a write must finish. */
export const latestBy = <P extends Pattern>(
  pattern: P,
  keyOf: (action: ActionOf<P>) => string,
  handler: Handler<ActionOf<P>>,
): Binding => {
  const running = new Map<string, Task>();
  return forEach(pattern, function* (action) {
    const key = keyOf(action);
    const older = running.get(key);
    if (older) yield* cancel(older);
    const task = yield* fork(contained<ActionOf<P>>, handler, action);
    running.set(key, task);
    void task.toPromise().then(() => running.get(key) === task && running.delete(key));
  });
};

/** A newer action ends the handler of the older one. For reads only: a write must finish. */
export const latest = <P extends Pattern>(pattern: P, handler: Handler<ActionOf<P>>): Binding =>
  latestBy(pattern, () => '', handler);

/** Actions with the same key are handled one after the other, in order. A logout drops what still waits. */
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
  return forEach(pattern, function* (action) {
    const key = keyOf(action);
    const waiting = queues.get(key);
    if (waiting) return void waiting.push(action);
    const queue = [action];
    queues.set(key, queue);
    yield* fork(drain, key, queue);
  });
};

/**
 * Events of a source outside the store are handled one after the other, in order, none lost. `subscribe` is called
 * once and gives back what ends it.
 */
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

/** Starts a class's bindings, all at once; they run as long as the app. */
export function* watch(...bindings: Binding[]): Saga {
  yield* all(bindings.map((binding) => fork(binding)));
}
