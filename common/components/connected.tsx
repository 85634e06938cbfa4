import { type ComponentType, type FunctionComponent, useCallback } from 'react';
import { connect, useDispatch, useSelector } from 'react-redux';
import type { UnknownAction } from 'redux';
import type { Translate } from '@/src/core/translate';
import * as i18nState from '@/src/state/i18nState';

const { translator } = i18nState.selectors;

/** Higher-order component that injects the translation function `t`. */
export const Wrapper =
  () =>
  <P extends { t: Translate }>(Component: ComponentType<P>) =>
    connect(
      (state: i18nState.TranslatorRoot) => ({ t: translator(state) }),
      {},
    )(Component as never) as unknown as FunctionComponent<Omit<P, 't'>>;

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
