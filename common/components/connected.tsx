import { type ComponentType, type FunctionComponent, useCallback } from 'react';
import { connect, useDispatch, useSelector } from 'react-redux';
import type { Dispatch, UnknownAction } from 'redux';
import type { Translate } from '@/src/core/translate';
import * as i18nState from '@/src/state/i18nState';

type Selector = (state: never, props: never) => unknown;
type Creator = (...args: never[]) => UnknownAction;
type Selectors = Readonly<Record<string, Selector>>;
type Actions = Readonly<Record<string, Creator>>;

/** What `connected` hands in: each selector's value, each action ready to send, and the translator `t`. */
export type Connected<S extends Selectors, A extends Actions = Record<never, never>> = {
  [K in keyof S]: ReturnType<S[K]>;
} & {
  [K in keyof A]: (...args: Parameters<A[K]>) => void;
} & { t: Translate };

const { translator } = i18nState.selectors;

/**
 * Binds a screen to the store: it is drawn again only when a value of `mapSelectors` or the language changes.
 * A selector may read the screen's own props as its second argument.
 */
export function connected<S extends Selectors, A extends Actions, P extends Connected<S, A>>(
  mapSelectors: S,
  mapActions: A,
  Component: ComponentType<P>,
) {
  const read = (state: i18nState.TranslatorRoot, props: object) => ({
    t: translator(state),
    ...Object.fromEntries(
      Object.entries(mapSelectors).map(([name, select]) => [name, select(state as never, props as never)]),
    ),
  });
  const write = (dispatch: Dispatch) =>
    Object.fromEntries(
      Object.entries(mapActions).map(([name, create]) => [name, (...args: never[]) => void dispatch(create(...args))]),
    );
  return connect(read, write)(Component as never) as unknown as FunctionComponent<Omit<P, keyof Connected<S, A>>>;
}

/** Gives a component the translator `t` alone. */
export const Wrapper =
  () =>
  <P extends { t: Translate }>(Component: ComponentType<P>) =>
    connected({}, {}, Component as never) as unknown as FunctionComponent<Omit<P, 't'>>;

/** The translator for a function component. */
export const useLocalize = (): Translate => useSelector(translator);

/** Reads the store with a selector and its arguments. Make memoising selectors once per component instance. */
export const useSelect = <Args extends unknown[], R>(selector: (state: never, ...args: Args) => R, ...args: Args): R =>
  useSelector((state) => selector(state as never, ...args));

/** Sends an action and returns nothing, so that an effect may end with it. */
export function useAppDispatch(): (action: UnknownAction) => void {
  const dispatch = useDispatch();
  return useCallback((action) => void dispatch(action), [dispatch]);
}
