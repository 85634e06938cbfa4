import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import type { ObjectCoreFilterProps } from '../filters/ObjectCoreFilter2';
import { lazily } from '../page/lazily';
import { Header } from './Header';

/** Lazy-loaded, because route options are loaded at startup and the filter bar is not needed then. */
const ObjectCoreFilter2 = lazily(
  async () => ({ default: (await import('../filters/ObjectCoreFilter2')).ObjectCoreFilter2 }),
  { isPart: true },
);

export type FilterHeaderParams = { filterProps?: ObjectCoreFilterProps; noBack?: boolean };

/** Puts a search and filter bar in a list screen's header. The screen passes the bar's props as a route param. */
export function objectCoreFilterHeaderOptions({ route, navigation }: ScreenProps): StackNavigationOptions {
  const { filterProps, noBack } = (route.params ?? {}) as FilterHeaderParams;
  return {
    header: () => (
      <FilterHeader noBack={noBack}>
        {filterProps && <ObjectCoreFilter2 {...filterProps} navigation={navigation} />}
      </FilterHeader>
    ),
  };
}

/** A header with a back button, and the filter bar in the rest of the row. */
export function FilterHeader({ noBack = false, children }: { noBack?: boolean; children: ReactNode }) {
  const { goBack } = useRouter();
  return (
    <Header
      left={!noBack && <Header.BackButton onPress={goBack} />}
      right={<View style={{ flex: 1 }}>{children}</View>}
    />
  );
}
