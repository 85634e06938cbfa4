import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { Icon, type IconName } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { tabBarStyles } from './tabBar.styles';

type Props = {
  icon: IconName;
  label: string;
  onPress: () => void;
  isSelected: boolean;
  /** The style of the tab while it is not selected. */
  color?: StyleProp<TextStyle>;
  /** Rendered on top of the tab. */
  badge?: ReactNode;
};

export function FooterIcon({ icon, label, onPress, isSelected, color, badge }: Props) {
  const sheet = tabBarStyles.style;
  const look = isSelected ? sheet.selected : color;
  return (
    <Touchable accessibilityRole="tab" aria-selected={isSelected} onPress={onPress} style={sheet.entry}>
      <Icon icon={icon} size={22} style={[sheet.icon, look]} />
      {/* Five labels share the width, so font scaling is capped to avoid truncation. */}
      <Text numberOfLines={1} maxFontSizeMultiplier={1.1} style={[sheet.label, look]}>
        {label}
      </Text>
      {badge}
    </Touchable>
  );
}
