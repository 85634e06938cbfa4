/*
 * Renders a titled, touchable button whose colour comes from the caller and whose text style comes
 * from the theme.
 */
import { type ColorValue, type StyleProp, Text, type ViewStyle } from 'react-native';
import { LumacrestStyle } from '../theme/LumacrestStyle';
import { Touchable } from '../buttons/Touchable';

/**
 * `style` is applied last, so a background set there wins over `backgroundColor`, and it can also
 * override the minimum width.
 */
type Props = { title: string; onPress: () => void; backgroundColor?: ColorValue; style?: StyleProp<ViewStyle> };

const styles = new LumacrestStyle({
  button: { minWidth: 100, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 10 },
  title: { color: 'white', fontFamily: '$boldFont', fontSize: 18 },
});

/** A coloured action button that is revealed by swiping a row. */
export const SwipeButton = ({ title, onPress, backgroundColor, style }: Props) => (
  <Touchable onPress={onPress} style={[{ backgroundColor }, styles.style.button, style]}>
    <Text style={styles.style.title}>{title}</Text>
  </Touchable>
);
