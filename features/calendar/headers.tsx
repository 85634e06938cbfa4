import type { StackNavigationOptions } from '@react-navigation/stack';
import { View } from 'react-native';
import { Header } from '@/common/components/headers/Header';
import { FilterHeader, type FilterHeaderParams } from '@/common/components/headers/objectCoreFilterHeader';
import { lazily } from '@/common/components/page/lazily';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import { actions } from './data/objectCore';

const ObjectCoreFilter = lazily(() => import('./ObjectCoreFilter'), { isPart: true });

/** The header of an event list. Search and filters appear once the screen has set the route param `filterProps`. */
export function searchFilterHeaderOptions({ route }: ScreenProps): StackNavigationOptions {
  const { filterProps, noBack, searchOpen } = (route.params ?? {}) as FilterHeaderParams & { searchOpen?: boolean };
  return {
    header: () => (
      <FilterHeader noBack={noBack}>
        {filterProps && <ObjectCoreFilter {...filterProps} searchOpen={searchOpen} />}
      </FilterHeader>
    ),
  };
}

/** Route params for a multi-step form's header. The back button calls `quit`, if set, instead of going back. */
type PageParams = { title?: string; quit?: () => void; onFilterChange?: (filterName: string) => void };

/** Disables the swipe-back gesture, which would close a form without asking for confirmation. */
export const hiddenHeader: StackNavigationOptions = { headerShown: false, gestureEnabled: false };

export function backOnlyHeader({ route }: ScreenProps): StackNavigationOptions {
  const { title, quit } = (route.params ?? {}) as PageParams;
  return { gestureEnabled: false, header: () => <Header left={<BackButton title={title} quit={quit} />} /> };
}

export const filterHeader = ({ route }: ScreenProps): StackNavigationOptions => ({
  gestureEnabled: false,
  header: () => <LocationHeader {...route.params} />,
});

function LocationHeader({ title, onFilterChange }: PageParams) {
  const t = useLocalize();
  return (
    <Header
      left={<BackButton title={title} />}
      right={
        <View style={{ flex: 1 }}>
          <ObjectCoreFilter
            notion="Location"
            filterName="createEventLocation"
            title={t('location_filter')}
            onFilterChange={onFilterChange}
          />
        </View>
      }
    />
  );
}

function BackButton({ title, quit }: Pick<PageParams, 'title' | 'quit'>) {
  const dispatch = useAppDispatch();
  return <Header.BackButton label={title} onPress={() => (quit ? quit() : dispatch(actions.goBackStep()))} />;
}
