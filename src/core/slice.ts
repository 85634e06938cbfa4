import type { UnknownAction } from 'redux';

/** A Redux action with only a type and a payload. */
export type Action<P = unknown> = { type: string; payload: P };

/** An action creator. Its `type` is unique in the process and is also what `toString` returns. */
export type ActionCreator<Args extends unknown[] = never[], P = unknown> = {
  (...args: Args): Action<P>;
  readonly type: string;
  getType(): string;
  toString(): string;
  match(action: UnknownAction): action is Action<P>;
};

/** Any action creator, for code that needs only its type or its payload. */
export type AnyCreator<P = unknown> = { readonly type: string; match(action: UnknownAction): action is Action<P> };

export type PayloadOf<C> = C extends { match(action: UnknownAction): action is Action<infer P> } ? P : never;

let creators = 0;

/** Creates an action creator. Its argument becomes the payload, unless a `builder` computes the payload. */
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

/** Creates a slice's reducer from one handler per action creator. Other actions leave the state unchanged. */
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
