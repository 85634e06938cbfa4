import { type StyleProp, Text, type TextStyle } from 'react-native';
import { Icon, type IconName } from '../icons/Icon';
import { Touchable, type TouchableProps } from '../buttons/Touchable';
import { Pop } from './Pop';
import { toggleButtonStyles } from './ToggleButton.styles';

type Props = Pick<TouchableProps, 'onPress' | 'hitSlop' | 'accessibilityLabel'> & {
  icon?: IconName;
  text?: string;
  styleText?: StyleProp<TextStyle>;
  iconStyle?: StyleProp<TextStyle>;
  size?: number;
  /** Adds a dark pill background, for use on images. */
  withShadow?: boolean;
  /** The toggle state. The icon bounces when it turns true. */
  isOn?: boolean;
};

/** An icon button with an optional count beside it. */
export function ToggleButton({
  icon = 'heart',
  text,
  styleText,
  iconStyle,
  size = 18,
  withShadow = false,
  isOn = false,
  ...rest
}: Props) {
  const sheet = toggleButtonStyles.style;
  return (
    <Touchable {...rest} style={[sheet.button, withShadow && sheet.shadow]}>
      <Pop isOn={isOn}>
        <Icon icon={icon} size={size} style={[sheet.glyph, iconStyle]} />
      </Pop>
      {text ? (
        <Text allowFontScaling={false} style={[sheet.text, styleText]}>
          {text}
        </Text>
      ) : null}
    </Touchable>
  );
}
