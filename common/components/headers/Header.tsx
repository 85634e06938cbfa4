import { type ReactNode, useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, Text, TextInput, type TextStyle, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { keepFocus } from '@/platform/keyboard/keepFocus';
import { useLocalize } from '@/src/state/storeHooks';
import { Icon, type IconName } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { headerStyles } from './Header.styles';
import { MUTED_TEXT_COLOR } from '../theme/mutedTextColor';

/** A header that a screen renders itself, e.g. a filter screen. Long centre content is truncated. */
export function Header({ left, center, right }: { left?: ReactNode; center?: ReactNode; right?: ReactNode }) {
  const { top } = useSafeAreaInsets();
  const [sides, setSides] = useState({ left: 0, right: 0 });
  const measure =
    (side: keyof typeof sides) =>
    ({ nativeEvent }: LayoutChangeEvent) =>
      setSides((before) => ({ ...before, [side]: nativeEvent.layout.width }));
  const sheet = headerStyles.style;
  return (
    <View style={[sheet.header, { paddingTop: top }]}>
      <View style={sheet.row}>
        {center ? <View onLayout={measure('left')}>{left}</View> : left || <View />}
        {center && (
          <View style={sheet.center} pointerEvents="box-none">
            <View style={[sheet.side, { minWidth: sides.left }]} pointerEvents="none" />
            <View style={sheet.middle}>{center}</View>
            <View style={[sheet.side, { minWidth: sides.right }]} pointerEvents="none" />
          </View>
        )}
        {center ? (
          // The right content is invisible until it has been measured, so that it never overlaps the centre content.
          <View onLayout={measure('right')} style={sides.right === 0 && sheet.unseen}>
            {right}
          </View>
        ) : (
          right
        )}
      </View>
    </View>
  );
}

type BackProps = { onPress: () => void; label?: string; backStyle?: StyleProp<TextStyle> };

Header.BackButton = function HeaderBackButton({ onPress, label, backStyle }: BackProps) {
  const t = useLocalize();
  const sheet = headerStyles.style;
  return (
    <Touchable
      accessibilityLabel={[t('go_back'), label].filter(Boolean).join(', ')}
      onPress={onPress}
      hitSlop={5}
      style={sheet.back}
    >
      <Icon icon="left-open" size={22} style={[sheet.glyph, backStyle]} />
      {Boolean(label) && <Text style={sheet.backLabel}>{label}</Text>}
    </Touchable>
  );
};

/** `label` is the accessibility label. */
type IconButtonProps = { icon: IconName; onPress?: () => void; isLast?: boolean; label: string };

Header.IconButton = function HeaderIconButton({ icon, onPress, isLast = false, label }: IconButtonProps) {
  const sheet = headerStyles.style;
  return (
    <Touchable
      accessibilityLabel={label}
      onPress={onPress}
      hitSlop={5}
      style={isLast ? sheet.lastButton : sheet.button}
    >
      <Icon icon={icon} size={22} style={sheet.glyph} />
    </Touchable>
  );
};

type SearchProps = {
  value: string;
  onChange: (text: string) => void;
  placeholder?: string;
  autoFocus?: boolean;
  iconLeft?: IconName;
  iconRight?: IconName;
  /** Without this handler the right icon is not pressable. */
  onPressRightAction?: () => void;
  /** Accessibility label of the right icon. */
  rightLabel?: string;
};

Header.SearchField = function HeaderSearchField({
  value,
  onChange,
  placeholder,
  autoFocus = true,
  iconLeft,
  iconRight,
  onPressRightAction,
  rightLabel,
}: SearchProps) {
  const t = useLocalize();
  const sheet = headerStyles.style;
  return (
    <View style={sheet.search}>
      {iconLeft && <Icon icon={iconLeft} size={20} style={sheet.searchGlyph} />}
      <TextInput
        autoFocus={autoFocus}
        autoCorrect={false}
        accessibilityLabel={placeholder ?? t('search')}
        inputMode="search"
        value={value}
        onChangeText={onChange}
        placeholder={placeholder}
        placeholderTextColor={MUTED_TEXT_COLOR}
        style={sheet.searchText}
      />
      {iconRight && (
        <Touchable
          {...keepFocus}
          accessibilityLabel={rightLabel ?? t('clear_search')}
          disabled={!onPressRightAction}
          onPress={onPressRightAction}
        >
          <Icon icon={iconRight} size={20} style={sheet.searchGlyph} />
        </Touchable>
      )}
    </View>
  );
};
