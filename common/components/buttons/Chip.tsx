import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { chipStyles } from './Chip.styles';

type Entry = { title?: string | null; key?: string; id?: string };
type Props = {
  tags: readonly Entry[];
  maxTags?: number;
  /** Styles each chip; `style` the row, `space` what is between them. */
  background?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  space?: StyleProp<ViewStyle>;
  styleLabel?: StyleProp<TextStyle>;
};

/** So many characters fit in a row; each chip's edges count for two. */
const BUDGET = 40;

/** The first labels that fit side by side. */
export function fitting(tags: readonly Entry[], maxTags: number): readonly Entry[] {
  const titled = tags.filter(({ title }) => title).slice(0, Math.max(0, maxTags));
  let total = 0;
  const end = titled.findIndex(({ title }) => (total += title!.length + 2) >= BUDGET);
  return end < 0 ? titled : titled.slice(0, end);
}

/** One row of short labels. */
export function Chip({ tags, maxTags = 1, background, style, space, styleLabel }: Props) {
  const sheet = chipStyles.style;
  if (!Array.isArray(tags)) return null;
  return (
    <View style={[sheet.row, style]}>
      {fitting(tags, maxTags).map(({ title, key, id }, index) => (
        <View key={key ?? id ?? index} style={[sheet.chip, background, space]}>
          {/* The row has one height, whatever the user's other letters. */}
          <Text numberOfLines={1} maxFontSizeMultiplier={1.4} style={[sheet.label, styleLabel]}>
            {title}
          </Text>
        </View>
      ))}
    </View>
  );
}
