import { SearchBar } from '@/common/components/fields/SearchBar';
import { useLocalize } from '@/src/state/storeHooks';
import { directorySearchFieldStyles } from './DirectorySearchField.styles';

type Props = {
  text: string;
  onChangeText: (text: string) => void;
  /** When omitted, the filter button is hidden. */
  onPressFilter?: () => void;
  isFiltered: boolean;
};

/** The directory's search field and filter button. */
export function DirectorySearchField({ text, onChangeText, onPressFilter, isFiltered }: Props) {
  const t = useLocalize();
  return (
    <SearchBar
      value={text}
      onChangeText={onChangeText}
      placeholder={t('search')}
      accessibilityLabel={t('directory_search')}
      autoCapitalize="none"
      inputMode="search"
      enterKeyHint="search"
      rightIcon={onPressFilter && 'filter'}
      rightLabel={t(isFiltered ? 'directory_filter_active' : 'directory_filter')}
      rightAction={onPressFilter}
      isRightOn={isFiltered}
      containerStyle={directorySearchFieldStyles.style.field}
    />
  );
}
