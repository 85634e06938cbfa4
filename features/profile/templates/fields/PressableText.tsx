import { type StyleProp, Text, type TextStyle } from 'react-native';
import { Touchable } from '@/common/components/buttons/Touchable';
import type { SettingsField } from '@/features/profile/settings/settings';
import { fieldStyles } from './fields.styles';

type Props = Pick<SettingsField, 'text' | 'disabled'> & {
  style?: StyleProp<TextStyle>;
  onPress: () => void;
  isLink?: boolean;
};

/** A pressable line of text in the settings. */
export const PressableText = ({ text, style, disabled = false, onPress, isLink = false }: Props) => (
  <Touchable
    accessibilityRole={isLink ? 'link' : 'button'}
    disabled={disabled}
    onPress={onPress}
    style={fieldStyles.style.line}
  >
    <Text style={[fieldStyles.style.link, style, disabled && fieldStyles.style.faded]}>{text}</Text>
  </Touchable>
);
