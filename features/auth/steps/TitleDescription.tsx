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

/** Leaves no word alone in the last line, as the page's own style does in browsers. */
export const EVEN_LINES = { textBreakStrategy: 'balanced', lineBreakStrategyIOS: 'push-out' } as const;

/** What a step is about. */
export function TitleDescription({ title, description, autoPadding = true, fullHeight = false, style }: Props) {
  return (
    <View style={[autoPadding && styles.style.padded, fullHeight && styles.style.fixed, style]}>
      {title ? (
        <Text {...EVEN_LINES} accessibilityRole="header" style={styles.style.title}>
          {title}
        </Text>
      ) : null}
      {description ? (
        <Text {...EVEN_LINES} style={styles.style.description}>
          {description}
        </Text>
      ) : null}
    </View>
  );
}
