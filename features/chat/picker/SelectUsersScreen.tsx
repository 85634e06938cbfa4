import { View } from 'react-native';
import { PagedList } from '@/common/components/lists/PagedList';
import { SearchBar } from '@/common/components/fields/SearchBar';
import { useScrollResetRef } from '@/common/components/lists/useScrollResetRef';
import * as users from '@/features/people/data/users';
import { NavigationService } from '@/src/core/NavigationService';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { SelectionStrip } from './SelectionStrip';
import { PickerRowView } from './PickerRowView';
import type { SelectUsersParams } from './pickerParams';
import type { PickerRow } from './pickerRows';
import { pickerStyles } from './picker.styles';
import { usePicker } from './usePicker';

const NO_PARAMS: SelectUsersParams = {};

/** The picker for people and conversations, e.g. to start a chat or forward. The confirm button is in its header. */
export default function SelectUsersScreen({ route, navigation }: ScreenProps<SelectUsersParams>) {
  const params = route.params ?? NO_PARAMS;
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const picker = usePicker(params, (changed) => navigation.setParams(changed));
  const list = useScrollResetRef(picker.search);
  const hasFilters =
    useSelect(users.selectors.filtersGroupsIds).length > 0 && NavigationService.hasRoute('filterSelectUsers');

  const isFiltered = useSelect(users.selectors.allValidTags).length > 0;
  const unfilter = () => dispatch(users.actions.resetFilters());

  function press(row: PickerRow) {
    if ('section' in row) picker.showAll(row.section);
    else picker.toggle(row);
  }

  const sheet = pickerStyles.style;
  return (
    <View style={sheet.screen}>
      <SearchBar
        value={picker.search}
        onChangeText={picker.changeSearch}
        placeholder={t('search_colleagues')}
        accessibilityLabel={t('search_colleagues')}
        rightIcon={hasFilters ? 'filter' : null}
        rightLabel={t(isFiltered ? 'directory_filter_active' : 'directory_filter')}
        isRightOn={isFiltered}
        rightAction={() => navigate('filterSelectUsers', { expertsFilter: params.expertsFilter ?? false })}
      />
      <SelectionStrip chosen={picker.chosen} onRemove={picker.toggle} />
      <PagedList
        ref={list}
        ids={picker.rows}
        state={picker.state}
        renderItem={(row) => (
          <PickerRowView
            row={row}
            isSelected={!('section' in row) && picker.isSelected(row)}
            showsPresence={params.onlyExperts}
            onPress={press}
          />
        )}
        onLoadMore={picker.loadMore}
        empty={
          isFiltered
            ? { icon: 'filter', text: 'directory_no_match', action: { label: 'directory_unfilter', onPress: unfilter } }
            : { icon: 'contact-list', text: 'select_empty' }
        }
        initialNumToRender={14}
        windowSize={5}
        automaticallyAdjustKeyboardInsets
      />
    </View>
  );
}
