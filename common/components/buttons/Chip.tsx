import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { chipStyles } from './Chip.styles';

type Entry = { title?: string | null; key?: string; id?: string };
type Props = {
  tags: readonly Entry[];
  maxTags?: number;
  /** Styles each chip. */
  background?: StyleProp<ViewStyle>;
  /** Styles the row of chips. */
  style?: StyleProp<ViewStyle>;
  /** Margins between the chips. */
  space?: StyleProp<ViewStyle>;
  styleLabel?: StyleProp<TextStyle>;
};

/** Limits the number of chips in a row. The padding of each chip counts as two characters. */
const MAX_ROW_CHARACTERS = 40;

/** Returns as many tags, from the start of the list, as fit in one row of chips. */
export function fittingTags(tags: readonly Entry[], maxTags: number): readonly Entry[] {
  const titled = tags.filter(({ title }) => title).slice(0, Math.max(0, maxTags));
  let total = 0;
  const end = titled.findIndex(({ title }) => (total += title!.length + 2) >= MAX_ROW_CHARACTERS);
  return end < 0 ? titled : titled.slice(0, end);
}

/** One row of short labels. */
export function Chip({ tags, maxTags = 1, background, style, space, styleLabel }: Props) {
  const sheet = chipStyles.style;
  if (!Array.isArray(tags)) return null;
  return (
    <View style={[sheet.row, style]}>
      {fittingTags(tags, maxTags).map(({ title, key, id }, index) => (
        <View key={key ?? id ?? index} style={[sheet.chip, background, space]}>
          {/* The row's height is fixed, so font scaling is capped. */}
          <Text numberOfLines={1} maxFontSizeMultiplier={1.4} style={[sheet.label, styleLabel]}>
            {title}
          </Text>
        </View>
      ))}
    </View>
  );
}
