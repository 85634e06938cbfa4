import type { ComponentType, FunctionComponent } from 'react';
import { connect, useSelector } from 'react-redux';
import type { Translate } from '@/src/core/translate';
import * as i18nState from '@/src/state/i18nState';

export { useAppDispatch, useSelect } from '@/src/core/storeHooks';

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
