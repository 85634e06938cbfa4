import type { UnknownAction } from 'redux';
import { type CallResult, messageOf } from '@/src/core/callResult';
import { CANCELLED, handlerFailed, setRequestFail, setRequestSuccess, startRequest } from '@/src/core/signals';
import type { Action, AnyCreator } from '@/src/core/slice';
import { type ActionOf, all, call, cancel, cancelled, fork, join, type Pattern, put, race, take } from './effects';
import type { Handler, Saga } from './watch';

/** `lockUI` blocks the screen while the request runs; `loader` adds a large spinner to the blocking overlay. */
type RequestOptions = { lockUI?: boolean; loader?: boolean };
type Name<A> = string | ((action: A) => string);

/** Records in the `app` slice whether a saga is running, has succeeded or has failed. Cancelled counts as failed. */
export function withRequest<A = UnknownAction>(name: Name<A>, options: RequestOptions, task: Handler<A>) {
  function* run(action: A): Saga<unknown> {
    const requestName = typeof name === 'function' ? name(action) : name;
    let outcome = setRequestFail(requestName) as Action;
    yield* put(startRequest(requestName, options.lockUI ?? false, options.loader ?? false));
    try {
      const result = yield* call(task as (action: A) => unknown, action);
      outcome = isFailure(result) ? setRequestFail(requestName, result.error) : setRequestSuccess(requestName);
      return result;
    } catch (error) {
      outcome = setRequestFail(requestName, messageOf(error));
      throw error;
    } finally {
      if (yield* cancelled()) outcome = setRequestFail(requestName, CANCELLED);
      yield* put(outcome);
    }
  }
  // `call` instead of `yield* run(action)`: if a cancelled generator yields in `finally`, its caller would go on.
  return function* (action: A): Saga<unknown> {
    return yield* call(run, action);
  };
}

const isFailure = (result: unknown): result is CallResult & { ok: false } =>
  (result as CallResult | undefined)?.ok === false;

/** Matches the success or failure action of a named request. */
export const requestEnd = (requestName: string) => (action: UnknownAction) =>
  (setRequestSuccess.match(action) || setRequestFail.match(action)) && action.payload.requestName === requestName;

/** Dispatches requests and waits for the `outcomes`. Include the failure actions there, or the wait may never end. */
export function* ask<const P extends readonly Pattern[]>(
  requests: Action | readonly Action[],
  outcomes: P,
): Saga<{ -readonly [K in keyof P]: ActionOf<P[K]> }> {
  const asked = [requests].flat() as Action[];
  const waits = yield* all(outcomes.map((outcome) => fork(waitFor, outcome)));
  const breakdown = yield* fork(
    waitFor,
    (action) => handlerFailed.match(action) && asked.some(({ type }) => type === action.payload.request),
  );
  for (const request of asked) yield* put(request);
  const { answers, failure } = yield* race({ answers: all(waits.map((wait) => join(wait))), failure: join(breakdown) });
  for (const wait of [...waits, breakdown]) yield* cancel(wait);
  // A saga that handles one of the requests has thrown an error. Rethrow it to the caller of `ask`.
  if (!answers) throw (failure as ReturnType<typeof handlerFailed>).payload.error;
  return answers as never;
}

/** A request action with its success and its failure action. */
export type Load<P = unknown> = readonly [request: Action, success: AnyCreator<P>, failure: AnyCreator];

/** Dispatches the requests and returns whether all of them succeeded. */
export function* allSucceed(...loads: readonly Load[]): Saga<boolean> {
  const outcomes: readonly UnknownAction[] = yield* ask(
    loads.map(([request]) => request),
    loads.map(([, success, failure]) => [success, failure]),
  );
  return loads.every(([, success], index) => success.match(outcomes[index]!));
}

function* waitFor(outcome: Pattern) {
  return yield* take(outcome);
}
