import type { StackNavigationOptions } from '@react-navigation/stack';
import { View } from 'react-native';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { ObjectCoreFilter2, type ObjectCoreFilterProps } from '../filters/ObjectCoreFilter2';
import { Header } from './Header';

type Params = { filterProps?: ObjectCoreFilterProps; noBack?: boolean };

/** A header with the search and the filters of the list below it. The screen sets `filterProps` among its parameters. */
export const objectCoreFilterHeaderOptions = ({ route }: ScreenProps): StackNavigationOptions => {
  const { filterProps, noBack = false } = (route.params ?? {}) as Params;
  return { header: () => <FilterHeader filterProps={filterProps} noBack={noBack} /> };
};

function FilterHeader({ filterProps, noBack }: Params) {
  const { goBack } = useRouter();
  return (
    <Header
      left={!noBack && <Header.BackButton onPress={goBack} />}
      center={<View style={{ flex: 1 }}>{filterProps && <ObjectCoreFilter2 key={filterProps.filterName} {...filterProps} />}</View>}
    />
  );
}
