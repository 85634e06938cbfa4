import type { UnknownAction } from 'redux';

/** What an action creator returns: its type and its payload, nothing else. */
export type Action<P = unknown> = { type: string; payload: P };

/** Builds actions of one type; that type is unique in the process and is also the creator's text form. */
export type ActionCreator<Args extends unknown[] = never[], P = unknown> = {
  (...args: Args): Action<P>;
  readonly type: string;
  getType(): string;
  toString(): string;
  match(action: UnknownAction): action is Action<P>;
};

/** Any creator, when only its type or its payload matters. */
export type AnyCreator<P = unknown> = { readonly type: string; match(action: UnknownAction): action is Action<P> };

export type PayloadOf<C> = C extends { match(action: UnknownAction): action is Action<infer P> } ? P : never;

let creators = 0;

/**
 * An action creator named by a free description. `action<T>('…')` passes its one argument on as the payload;
 * `action('…', builder)` takes the builder's arguments and uses what it returns.
 */
export function action<P = void>(description: string): ActionCreator<P extends void ? [] : [payload: P], P>;
export function action<Args extends unknown[], P>(
  description: string,
  builder: (...args: Args) => P,
): ActionCreator<Args, P>;
export function action(description: string, builder: (...args: unknown[]) => unknown = (payload) => payload) {
  creators += 1;
  const type = `${description} #${creators}`;
  const create = (...args: unknown[]) => ({ type, payload: builder(...args) });
  return Object.assign(create, {
    type,
    getType: () => type,
    toString: () => type,
    match: (candidate: UnknownAction) => candidate.type === type,
  }) as never;
}

type Handler<S, P> = (state: S, payload: P) => S;

/** A slice's reducer: one handler for each creator; every other action leaves the state as it is. */
export function createReducer<S>(
  initialState: S,
  register: (on: <P>(creator: AnyCreator<P>, handler: Handler<S, P>) => void) => void,
) {
  const handlers = new Map<string, Handler<S, never>>();
  register((creator, handler) => {
    if (handlers.has(creator.type)) throw new Error(`two handlers for "${creator.type}"`);
    handlers.set(creator.type, handler as Handler<S, never>);
  });
  return (state: S = initialState, incoming: UnknownAction): S => {
    const handler = handlers.get(incoming.type);
    return handler ? handler(state, incoming.payload as never) : state;
  };
}
