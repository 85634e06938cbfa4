/** The hooks through which components read the store, dispatch and translate. */
import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import type { UnknownAction } from 'redux';
import type { Translate } from '@/src/core/translate';
import * as i18nState from './i18nState';

/** Like `useSelector`, but passes extra arguments. Create a memoised selector once per component, with `useState`. */
export const useSelect = <Args extends unknown[], R>(selector: (state: never, ...args: Args) => R, ...args: Args): R =>
  useSelector((state) => selector(state as never, ...args));

/** Like `useDispatch`, but the function returns nothing, so `useEffect(() => dispatch(…))` is safe. */
export function useAppDispatch(): (action: UnknownAction) => void {
  const dispatch = useDispatch();
  return useCallback((action) => void dispatch(action), [dispatch]);
}

/** Returns the translation function for the current language. */
export const useLocalize = (): Translate => useSelector(i18nState.selectors.translator);
