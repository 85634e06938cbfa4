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
  /** A dark pill behind it, for a place on pictures. */
  withShadow?: boolean;
  /** For a button that is on or off. */
  isOn?: boolean;
};

/** A glyph to press, with a count beside it. */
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
