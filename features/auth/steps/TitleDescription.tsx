import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { styles } from './TitleDescription.styles';

type Props = {
  title?: string;
  description?: string;
  /** Leaves space above the block. */
  autoPadding?: boolean;
  /** Keeps the block at one height, whatever its texts. */
  fullHeight?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** What a step is about. */
export function TitleDescription({ title, description, autoPadding = true, fullHeight = false, style }: Props) {
  return (
    <View style={[autoPadding && styles.style.padded, fullHeight && styles.style.fixed, style]}>
      {title ? (
        <Text accessibilityRole="header" style={styles.style.title}>
          {title}
        </Text>
      ) : null}
      {description ? <Text style={styles.style.description}>{description}</Text> : null}
    </View>
  );
}
