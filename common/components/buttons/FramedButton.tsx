import {
  Animated,
  type ColorValue,
  Pressable,
  type PressableProps,
  type StyleProp,
  Text,
  type ViewStyle,
} from 'react-native';
import { useNativeDriver } from '@/platform/views/animation';
import { type ButtonLevel, type ButtonLooks, iconLeft, iconRight as iconRightSheet } from './FramedButton.styles';
import { Icon, type IconName } from '../icons/Icon';
import { Loader } from '../page/Loader';
import { NO_PRESS_DELAY, TouchArea } from './Touchable';
import { useAnimatedValue } from '../hooks/useAnimatedValue';

export type FramedButtonProps = {
  label?: string;
  /** "primary" is filled, "secondary" is outlined. Any other value, e.g. from served content, counts as "primary". */
  level?: ButtonLevel;
  icon?: IconName;
  /** Puts the icon after the label. */
  iconRight?: boolean;
  onPress?: () => void;
  enabled?: boolean;
  /** Shows a spinner instead of the label and ignores presses. The button keeps its size. */
  loading?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Overrides the colours of the background, border, icon, label and spinner. */
  color?: { color?: ColorValue; backgroundColor?: ColorValue; borderColor?: ColorValue };
  hitSlop?: PressableProps['hitSlop'];
};

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

/** The base of `PrimaryButton` and `SecondaryButton`. Each of them passes its own style sheets as `looks`. */
export function FramedButton(props: FramedButtonProps & { looks: ButtonLooks; numberOfLines?: number }) {
  const {
    label,
    icon,
    iconRight = false,
    onPress,
    enabled = true,
    loading = false,
    style,
    color,
    hitSlop,
    looks,
    numberOfLines,
  } = props;
  const level: ButtonLevel = props.level === 'secondary' ? 'secondary' : 'primary';
  const look = looks[enabled ? level : (`${level}Disabled` as const)].style;
  const side = (iconRight ? iconRightSheet : iconLeft).style;
  const content = [{ opacity: loading ? 0 : 1 }, color?.color !== undefined && { color: color.color }];

  const press = useAnimatedValue(0);
  const move = (toValue: number) => () => Animated.timing(press, { toValue, duration: 200, useNativeDriver }).start();
  const scale = (pressed: number) => ({
    transform: [{ scale: press.interpolate({ inputRange: [0, 1], outputRange: [1, pressed] }) }],
  });

  return (
    <AnimatedPressable
      {...NO_PRESS_DELAY}
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-busy={loading}
      disabled={!enabled || loading}
      hitSlop={hitSlop}
      onPress={onPress}
      onPressIn={move(1)}
      onPressOut={move(0)}
      style={[look.container, scale(1.1), color, style]}
    >
      <TouchArea hitSlop={hitSlop} />
      <Animated.View style={[side.itemContainer, scale(0.95)]}>
        {icon && <Icon icon={icon} style={[look.icon, side.icon, content]} />}
        <Text numberOfLines={numberOfLines} style={[look.label, content]}>
          {label}
        </Text>
      </Animated.View>
      {loading && <Loader color={color?.color ?? look.label.color} style={look.loader} />}
    </AnimatedPressable>
  );
}
