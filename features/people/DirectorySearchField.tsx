import { TextInput, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { Icon } from '@/common/components/Icon';
import { Touchable } from '@/common/components/Touchable';
import { keepFocus } from '@/platform/keepFocus';
import { directorySearchFieldStyles } from './DirectorySearchField.styles';
import { QUIET } from '@/common/components/theme/quiet';

type Props = {
  text: string;
  onChangeText: (text: string) => void;
  onClear: () => void;
  /** Without it there are no filters to choose. */
  onPressFilter?: () => void;
  isFiltered: boolean;
};

/** The search field of the directory, with the way to its filters beside it. */
export function DirectorySearchField({ text, onChangeText, onClear, onPressFilter, isFiltered }: Props) {
  const t = useLocalize();
  const sheet = directorySearchFieldStyles.style;
  return (
    <View style={sheet.row}>
      <View style={sheet.field}>
        <Icon icon="search" size={18} style={sheet.glyph} />
        <TextInput
          accessibilityLabel={t('directory_search')}
          autoCapitalize="none"
          autoCorrect={false}
          inputMode="search"
          enterKeyHint="search"
          value={text}
          onChangeText={onChangeText}
          placeholder={t('directory_search')}
          placeholderTextColor={QUIET}
          style={sheet.input}
        />
        {text !== '' && (
          <Touchable {...keepFocus} accessibilityLabel={t('directory_clear')} onPress={onClear} style={sheet.clear}>
            <Icon icon="close-circled" size={18} style={sheet.glyph} />
          </Touchable>
        )}
      </View>
      {onPressFilter && (
        <Touchable accessibilityLabel={t(isFiltered ? 'directory_filter_active' : 'directory_filter')} onPress={onPressFilter} style={sheet.filter}>
          <Icon icon="filter" size={22} style={sheet.filterGlyph} />
          {isFiltered && <View style={sheet.dot} />}
        </Touchable>
      )}
    </View>
  );
}
