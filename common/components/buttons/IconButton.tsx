import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { Icon, type IconName } from '../icons/Icon';
import { iconButtonStyles } from './IconButton.styles';
import { Touchable, type TouchableProps } from './Touchable';

type Props = Pick<TouchableProps, 'onPress' | 'disabled' | 'hitSlop' | 'testID'> & {
  icon: IconName;
  /** Describes the button's action for screen readers. */
  accessibilityLabel: string;
  /** "filled" puts a dark circle behind the icon, "filledInverted" a white one. The other themes add no styles. */
  theme?: 'default' | 'circled' | 'filled' | 'filledInverted' | 'custom';
  size?: number;
  iconStyle?: StyleProp<TextStyle>;
  backgroundStyle?: StyleProp<ViewStyle>;
};

const SLOP = { top: 5, right: 5, bottom: 5, left: 5 };

export function IconButton({
  icon,
  theme = 'default',
  size,
  iconStyle,
  backgroundStyle,
  hitSlop = SLOP,
  ...rest
}: Props) {
  const { style } = iconButtonStyles;
  const isFilled = theme === 'filled' || theme === 'filledInverted';
  return (
    <Touchable hitSlop={hitSlop} {...rest}>
      <View style={[isFilled && style[`${theme}Background`], backgroundStyle]}>
        <Icon icon={icon} size={size} style={[isFilled && style[`${theme}Icon`], iconStyle]} />
      </View>
    </Touchable>
  );
}
