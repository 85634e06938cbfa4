import { type ComponentType, type FunctionComponent, useCallback } from 'react';
import { connect, useDispatch, useSelector } from 'react-redux';
import type { Dispatch, UnknownAction } from 'redux';
import type { Translate } from '@/src/core/translate';
import * as i18nState from '@/src/state/i18nState';

type Selector = (state: never, props: never) => unknown;
type Creator = (...args: never[]) => UnknownAction;
type Selectors = Readonly<Record<string, Selector>>;
type Actions = Readonly<Record<string, Creator>>;

/** The props that `connected` injects: each selector's value, each bound action creator, and the translator `t`. */
export type Connected<S extends Selectors, A extends Actions = Record<never, never>> = {
  [K in keyof S]: ReturnType<S[K]>;
} & {
  [K in keyof A]: (...args: Parameters<A[K]>) => void;
} & { t: Translate };

const { translator } = i18nState.selectors;

/** Connects a component to the store. Selectors receive the component's own props as their second argument. */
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

/** Higher-order component that injects only the translation function `t`. */
export const Wrapper =
  () =>
  <P extends { t: Translate }>(Component: ComponentType<P>) =>
    connected({}, {}, Component as never) as unknown as FunctionComponent<Omit<P, 't'>>;

/** Returns the translation function for the current language. */
export const useLocalize = (): Translate => useSelector(translator);

/** Like `useSelector`, but passes extra arguments. Create a memoised selector once per component, with `useState`. */
export const useSelect = <Args extends unknown[], R>(selector: (state: never, ...args: Args) => R, ...args: Args): R =>
  useSelector((state) => selector(state as never, ...args));

/** Like `useDispatch`, but the function returns nothing, so `useEffect(() => dispatch(…))` is safe. */
export function useAppDispatch(): (action: UnknownAction) => void {
  const dispatch = useDispatch();
  return useCallback((action) => void dispatch(action), [dispatch]);
}
