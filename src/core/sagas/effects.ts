/** Typed redux-saga effects: `const x = yield* call(f)` gives `x` the return type of `f`. */
import type { EventChannel, Task } from 'redux-saga';
import * as io from 'redux-saga/effects';
import type { UnknownAction } from 'redux';
import type { Action, AnyCreator } from '@/src/core/slice';

export type Effect<R> = io.Effect & { [Symbol.iterator](): Generator<io.Effect, R, unknown> };
type ResultOf<T> = T extends Effect<infer R> ? R : never;
type AnyFunction = (...args: never[]) => unknown;
type Returned<F extends AnyFunction> = io.SagaReturnType<F>;

/** The actions to wait for: one action creator, several, or a predicate. */
export type Pattern = AnyCreator | readonly AnyCreator[] | ((action: UnknownAction) => boolean);
export type ActionOf<P> =
  P extends AnyCreator<infer Payload> ? Action<Payload> : P extends readonly (infer Q)[] ? ActionOf<Q> : Action;

const typed = <R>(effect: io.Effect): Effect<R> =>
  Object.defineProperty(effect, Symbol.iterator, {
    value: function* (): Generator<io.Effect, unknown, unknown> {
      return yield effect;
    },
  }) as Effect<R>;

/** Replaces action creators by their type strings. Predicates stay unchanged. */
const toRunnerPattern = (pattern: Pattern): never => {
  if (Array.isArray(pattern)) return pattern.map((creator: AnyCreator) => creator.type) as never;
  return ('type' in pattern ? (pattern as AnyCreator).type : pattern) as never;
};

export const take = <P extends Pattern>(pattern: P): Effect<ActionOf<P>> => typed(io.take(toRunnerPattern(pattern)));
export const takeFrom = <T extends object | string>(channel: EventChannel<T>): Effect<T> =>
  typed(io.take(channel as never));
/** Takes all buffered events from the channel. The array is empty if there are none. */
export const flushFrom = <T extends object | string>(channel: EventChannel<T>): Effect<readonly T[]> =>
  typed(io.flush(channel as never));
export const put = (action: Action | UnknownAction): Effect<unknown> => typed(io.put(action as UnknownAction));
export const select = <Args extends unknown[], R>(
  selector: (state: never, ...args: Args) => R,
  ...args: Args
): Effect<R> => typed((io.select as AnyFunction)(selector as never, ...(args as unknown as never[])) as io.Effect);
export const call = <F extends AnyFunction>(f: F, ...args: Parameters<F>): Effect<Returned<F>> =>
  typed(io.call(f as never, ...(args as unknown as never[])));
export const fork = <F extends AnyFunction>(f: F, ...args: Parameters<F>): Effect<Task<Returned<F>>> =>
  typed(io.fork(f as never, ...(args as unknown as never[])));
/** Like `fork`, but the new task is detached and outlives its parent. */
export const spawn = <F extends AnyFunction>(f: F, ...args: Parameters<F>): Effect<Task<Returned<F>>> =>
  typed(io.spawn(f as never, ...(args as unknown as never[])));
export const join = <R>(task: Task<R>): Effect<R> => typed(io.join(task));
export const cancel = (task: Task): Effect<void> => typed(io.cancel(task));
export const cancelled = (): Effect<boolean> => typed(io.cancelled());
export const delay = (milliseconds: number): Effect<true> => typed(io.delay(milliseconds));
export const all = <const T extends readonly Effect<unknown>[] | Record<string, Effect<unknown>>>(
  effects: T,
): Effect<{ -readonly [K in keyof T]: ResultOf<T[K]> }> => typed(io.all(effects as never));
/** The first effect to finish wins; the others are cancelled and their results are undefined. */
export const race = <const T extends Record<string, Effect<unknown>>>(
  effects: T,
): Effect<{ [K in keyof T]?: ResultOf<T[K]> }> => typed(io.race(effects as never));
