import { type ComponentType, type FunctionComponent, memo } from 'react';
import type { Translate } from '@/src/core/translate';
import { useLocalize } from '@/src/state/storeHooks';

/** Higher-order component that injects the translation function `t`. */
export const Wrapper =
  () =>
  <P extends { t: Translate }>(Component: ComponentType<P>) =>
    memo(function Localized(props: Omit<P, 't'>) {
      return <Component {...(props as P)} t={useLocalize()} />;
    }) as unknown as FunctionComponent<Omit<P, 't'>>;
