import { Children, type ReactElement, type ReactNode } from 'react';
import { View } from 'react-native';
import { styles } from './BottomButtonGroup.styles';

type Props = {
  /** The top row. One or two buttons fill its width; more buttons are as wide as their labels. */
  topContent?: readonly ReactElement[];
  bottomContent?: ReactNode;
  bottomSide?: 'center' | 'left' | 'right';
};

/** The buttons at the bottom of an onboarding step. */
export function BottomButtonGroup({ topContent = [], bottomContent, bottomSide = 'center' }: Props) {
  const areWide = topContent.length <= 2;
  return (
    <View style={styles.style.group}>
      <View style={styles.style.row}>
        {Children.map(topContent, (button) => (
          <View style={areWide && styles.style.wide}>{button}</View>
        ))}
      </View>
      <View style={styles.style[bottomSide]}>{bottomContent}</View>
    </View>
  );
}
