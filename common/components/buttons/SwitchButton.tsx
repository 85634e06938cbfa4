import { useEffect } from 'react';
import { Animated, type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { useNativeDriver } from '@/platform/views/animation';
import { switchButtonStyles } from './SwitchButton.styles';
import { Touchable } from './Touchable';
import { useAnimatedValue } from '../hooks/useAnimatedValue';

type Props = {
  label?: string;
  value?: boolean;
  disabled?: boolean;
  onValueChange?: (value: boolean) => void;
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Distance of the knob from the centre of the track, in points. */
const KNOB_OFFSET = 10;

/** A controlled on/off switch: it shows `value`, and a press only calls `onValueChange`. */
export function SwitchButton({
  label = '',
  value = false,
  disabled = false,
  onValueChange,
  textStyle,
  containerStyle,
}: Props) {
  const { style } = switchButtonStyles;
  const knob = useAnimatedValue(value ? KNOB_OFFSET : -KNOB_OFFSET);
  const fill = useAnimatedValue(value ? 1 : 0);
  useEffect(() => {
    Animated.spring(knob, {
      toValue: value ? KNOB_OFFSET : -KNOB_OFFSET,
      speed: 30,
      bounciness: 4,
      useNativeDriver,
    }).start();
    Animated.timing(fill, { toValue: value ? 1 : 0, duration: 200, useNativeDriver }).start();
  }, [value, knob, fill]);

  return (
    <Touchable
      accessibilityRole="switch"
      accessibilityLabel={label}
      aria-checked={value}
      activeOpacity={1}
      disabled={disabled}
      onPress={() => onValueChange?.(!value)}
      style={[style.row, containerStyle]}
    >
      <Text style={[style.label, disabled && style.labelDisabled, textStyle]}>{label}</Text>
      <View style={style.switch}>
        <View style={[style.track, disabled && style.trackDisabled]}>
          <Animated.View style={[style.fill, { opacity: fill }]} />
        </View>
        <Animated.View style={[style.knob, { transform: [{ translateX: knob }] }]} />
      </View>
    </Touchable>
  );
}
