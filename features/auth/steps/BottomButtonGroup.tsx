import { Children, type ReactElement, type ReactNode } from 'react';
import { View } from 'react-native';
import { styles } from './BottomButtonGroup.styles';

type Props = {
  /** Two stand on either side of the middle; any other number shares one row. */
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
        {Children.map(topContent, (button, index) => (
          <View style={isPair ? [styles.style.half, index === 0 ? styles.style.right : styles.style.left] : styles.style.single}>{button}</View>
        ))}
      </View>
      <View style={styles.style[bottomSide]}>{bottomContent}</View>
    </View>
  );
}
