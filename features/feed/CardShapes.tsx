import { View } from 'react-native';
import { BETWEEN } from './FeedItem.styles';
import { cardShapesStyles } from './CardShapes.styles';

/**
 * The widths also serve as React keys, so they must differ from one another.
 */
const LINES = ['90%', '70%', '30%'] as const;

/** The skeleton of a loading card. `height` includes the card's vertical margins. */
export function CardShapes({ height }: { height?: number }) {
  // Without a `height`, the size and margins of the style sheet apply.
  const sheet = cardShapesStyles.style;
  return (
    <View
      aria-hidden
      style={[
        sheet.card,
        height !== undefined && { height: height - 2 * BETWEEN, marginTop: BETWEEN, marginBottom: BETWEEN },
      ]}
    >
      <View style={[sheet.shape, sheet.picture]} />
      <View style={sheet.texts}>
        <View style={[sheet.shape, sheet.title]} />
        {LINES.map((width) => (
          <View key={width} style={[sheet.shape, sheet.line, { width }]} />
        ))}
        <View style={[sheet.shape, sheet.button]} />
      </View>
    </View>
  );
}
