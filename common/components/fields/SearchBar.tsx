import type { ComponentProps } from 'react';
import { type StyleProp, TextInput, View, type ViewStyle } from 'react-native';
import { keepFocus } from '@/platform/keyboard/keepFocus';
import type { Translate } from '@/src/core/translate';
import { Wrapper } from '../Wrapper';
import { Icon, type IconName } from '../icons/Icon';
import { IconButton } from '../buttons/IconButton';
import { searchBarStyles } from './SearchBar.styles';
import { MUTED_TEXT_COLOR } from '../theme/mutedTextColor';
import { Touchable } from '../buttons/Touchable';

type Props = Omit<ComponentProps<typeof TextInput>, 'style'> & {
  t: Translate;
  /** Shows a search icon before the text. */
  feather?: boolean;
  /** Shows a search icon at the right end while the field is empty. */
  insideRightIcon?: boolean;
  /** The icon and press handler of an optional button beside the field. */
  rightIcon?: IconName | null;
  rightAction?: (() => void) | null;
  rightLabel?: string;
  /** Shows a dot on the side button, e.g. while filters are active. */
  isRightOn?: boolean;
  /** Styles the rounded field. `style` styles the row around it. */
  containerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
};

/** A search field. Other props, including `onChangeText`, are passed to the `TextInput`. */
export const SearchBar = Wrapper()((props: Props) => {
  const {
    t,
    value,
    feather = true,
    insideRightIcon = false,
    rightIcon,
    rightAction,
    rightLabel,
    isRightOn = false,
    containerStyle,
    style,
    ...rest
  } = props;
  const sheet = searchBarStyles.style;
  return (
    <View style={[sheet.row, style]}>
      <View style={[sheet.field, containerStyle]}>
        {feather && <Icon icon="search" size={15} style={sheet.glyph} />}
        <TextInput
          role="searchbox"
          accessibilityLabel={t('search')}
          placeholder={t('search')}
          placeholderTextColor={MUTED_TEXT_COLOR}
          autoCorrect={false}
          style={sheet.input}
          {...rest}
          value={value}
        />
        {Boolean(value) && (
          <Touchable {...keepFocus} accessibilityLabel={t('clear_search')} onPress={() => rest.onChangeText?.('')}>
            <Icon icon="close-circled" size={18} style={sheet.insideIcon} />
          </Touchable>
        )}
        {insideRightIcon && !value && <Icon icon="search" size={21} style={sheet.insideIcon} />}
      </View>
      {rightIcon && (
        <View style={sheet.sideButton}>
          <IconButton
            accessibilityLabel={rightLabel ?? t(rightIcon)}
            icon={rightIcon}
            size={20}
            onPress={() => rightAction?.()}
          />
          {isRightOn && <View pointerEvents="none" style={sheet.dot} />}
        </View>
      )}
    </View>
  );
});
