import { type StyleProp, Text, type ViewStyle } from 'react-native';
import { Icon } from '../icons/Icon';
import { tagSelectTextStyles } from './TagSelectText.styles';
import { Touchable } from '../buttons/Touchable';

type Props = {
  title: string;
  isSelected: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
};

/** A selectable tag, shown as a text row. */
export function TagSelectText({ title, isSelected, onPress, style, disabled }: Props) {
  const sheet = tagSelectTextStyles.style;
  const color = isSelected ? sheet.selected : sheet.plain;
  return (
    <Touchable
      accessibilityRole="checkbox"
      accessibilityLabel={title}
      aria-checked={isSelected}
      activeOpacity={0.8}
      disabled={disabled}
      onPress={onPress}
      style={[sheet.chip, style]}
    >
      <Text style={[sheet.title, color]}>{title}</Text>
      <Icon icon={isSelected ? 'ok-circled' : 'plus-circled'} size={22} style={color} />
    </Touchable>
  );
}
