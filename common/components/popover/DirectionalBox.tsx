import { useState } from 'react';
import { type StyleProp, Text, type TextStyle, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon, type IconName } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { optionsPopoverStyles } from './OptionsPopover.styles';
import { keepInside, keepInView } from './placement';

/** One row of the popover. `style` applies to both icon and text, e.g. to colour a delete row. */
export type PopoverOption = {
  key?: string;
  icon?: IconName;
  iconSize?: number;
  label?: string;
  style?: StyleProp<TextStyle>;
  iconStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
  action: () => void;
};

type Props = {
  opts: readonly PopoverOption[];
  /** The distance from the top or bottom of the window. By default, the popover is at the top and has no arrow. */
  place?: { top: number } | { bottom: number };
  /** Horizontal offset of the box's centre from the window's centre. */
  shift?: number;
};

/** The popover's white box, with an arrow that points at the pressed element. */
export function DirectionalBox({ opts, place, shift = 0 }: Props) {
  const { style } = optionsPopoverStyles;
  const window = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const [width, setWidth] = useState(0);
  const [height, setHeight] = useState(0);
  const pointerShift = { transform: [{ translateX: shift }] };
  return (
    <View
      pointerEvents="box-none"
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[style.strip, keepInView(place ?? { top: 0 }, height, window, insets)]}
    >
      {place && 'top' in place && <View style={[style.pointerUp, pointerShift]} />}
      <View
        accessibilityRole="menu"
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        style={[style.box, { transform: [{ translateX: keepInside(shift, width, window) }] }]}
      >
        {opts.map(({ key, ...option }, position) => (
          <Option key={`${key}_${position}`} {...option} />
        ))}
      </View>
      {place && 'bottom' in place && <View style={[style.pointerDown, pointerShift]} />}
    </View>
  );
}

function Option({ icon, iconSize, label, style: both, iconStyle, textStyle, action }: Omit<PopoverOption, 'key'>) {
  const { style } = optionsPopoverStyles;
  return (
    <Touchable accessibilityRole="menuitem" accessibilityLabel={label} onPress={action} style={style.option}>
      {icon && (
        <Icon
          icon={icon}
          size={iconSize || 16}
          style={[style.icon, Boolean(label) && style.iconBeforeLabel, both, iconStyle]}
        />
      )}
      {Boolean(label) && <Text style={[style.label, both, textStyle]}>{label}</Text>}
    </Touchable>
  );
}
