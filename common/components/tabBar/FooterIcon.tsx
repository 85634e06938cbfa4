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
  /** The look of an entry that is not selected. */
  color?: StyleProp<TextStyle>;
  /** Lies over the entry. */
  badge?: ReactNode;
};

export function FooterIcon({ icon, label, onPress, isSelected, color, badge }: Props) {
  const sheet = tabBarStyles.style;
  const look = isSelected ? sheet.selected : color;
  return (
    <Touchable accessibilityRole="tab" aria-selected={isSelected} onPress={onPress} style={sheet.entry}>
      <Icon icon={icon} size={22} style={[sheet.icon, look]} />
      {/* Five words share the width: as large as the user's other letters they would lose their ends. */}
      <Text numberOfLines={1} maxFontSizeMultiplier={1.1} style={[sheet.label, look]}>
        {label}
      </Text>
      {badge}
    </Touchable>
  );
}
