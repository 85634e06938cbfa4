import { useLocalize } from '@/common/components/connected';
import { SearchBar } from '@/common/components/fields/SearchBar';
import { directorySearchFieldStyles } from './DirectorySearchField.styles';

type Props = {
  text: string;
  onChangeText: (text: string) => void;
  /** Without it there are no filters to choose. */
  onPressFilter?: () => void;
  isFiltered: boolean;
};

/** The search field of the directory, with the way to its filters beside it. */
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
