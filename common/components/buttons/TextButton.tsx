import { type StyleProp, Text, type TextStyle } from 'react-native';
import type { ButtonLevel } from './FramedButton.styles';
import { Icon, type IconName } from '../icons/Icon';
import { textButtonLooks } from './TextButton.styles';
import { Touchable } from './Touchable';

type Props = {
  label?: string;
  icon?: IconName;
  iconRight?: boolean;
  enabled?: boolean;
  level?: ButtonLevel;
  onPress?: () => void;
  styleText?: StyleProp<TextStyle>;
  /** The label for screen readers. Needed when the button has only an icon. */
  accessibilityLabel?: string;
};

/** A text button without border or background. */
export function TextButton({
  label,
  icon,
  iconRight = false,
  enabled = true,
  level,
  onPress,
  styleText,
  accessibilityLabel = label,
}: Props) {
  const { style } = textButtonLooks[level === 'secondary' ? 'secondary' : 'primary'];
  return (
    <Touchable
      accessibilityLabel={accessibilityLabel}
      disabled={!enabled}
      onPress={onPress}
      style={[style.container, iconRight && style.containerIconRight]}
    >
      {icon && <Icon icon={icon} style={style.icon} />}
      {Boolean(label) && <Text style={[style.label, styleText]}>{label}</Text>}
    </Touchable>
  );
}
