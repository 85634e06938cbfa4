import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { styles } from './TitleDescription.styles';

type Props = {
  title?: string;
  description?: string;
  /** Adds padding above the title. */
  autoPadding?: boolean;
  /** Uses a fixed height regardless of the text length. */
  fullHeight?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Text props that avoid a single word on the last line. On the web, the global CSS does the same. */
export const BALANCED_TEXT = { textBreakStrategy: 'balanced', lineBreakStrategyIOS: 'push-out' } as const;

/** The title and description of an onboarding step. */
export function TitleDescription({ title, description, autoPadding = true, fullHeight = false, style }: Props) {
  return (
    <View style={[autoPadding && styles.style.padded, fullHeight && styles.style.fixed, style]}>
      {title ? (
        <Text {...BALANCED_TEXT} accessibilityRole="header" style={styles.style.title}>
          {title}
        </Text>
      ) : null}
      {description ? (
        <Text {...BALANCED_TEXT} style={styles.style.description}>
          {description}
        </Text>
      ) : null}
    </View>
  );
}
