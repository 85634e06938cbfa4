import { Children, type ReactElement, type ReactNode } from 'react';
import { View } from 'react-native';
import { styles } from './BottomButtonGroup.styles';

type Props = {
  /** Two take a half each; any other number shares one row. */
  topContent?: readonly ReactElement[];
  bottomContent?: ReactNode;
  bottomSide?: 'center' | 'left' | 'right';
};

/** The buttons at the bottom of a step. */
export function BottomButtonGroup({ topContent = [], bottomContent, bottomSide = 'center' }: Props) {
  const isPair = topContent.length === 2;
  return (
    <View style={styles.style.group}>
      <View style={styles.style.row}>
        {Children.map(topContent, (button) => (
          <View style={isPair ? styles.style.half : styles.style.single}>{button}</View>
        ))}
      </View>
      <View style={styles.style[bottomSide]}>{bottomContent}</View>
    </View>
  );
}
