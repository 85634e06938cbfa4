/*
 * Draws a placeholder card with a picture, a title, three lines and a button; the feed shows it
 * before there are any documents.
 */
import { View } from 'react-native';
import { CARD_MARGIN } from './FeedItem.styles';
import { cardSkeletonStyles } from './CardSkeleton.styles';

/**
 * Each width is also a React key, so no two may be equal.
 */
const LINES = ['90%', '70%', '30%'] as const;

/** The skeleton of a loading card. `height` includes the card's vertical margins. */
export function CardSkeleton({ height }: { height?: number }) {
  // A given `height` overrides the sheet's 544 points: 520 becomes a box of 490 with margins of 15
  // above and below.
  const sheet = cardSkeletonStyles.style;
  return (
    <View
      aria-hidden
      style={[
        sheet.card,
        height !== undefined && { height: height - 2 * CARD_MARGIN, marginTop: CARD_MARGIN, marginBottom: CARD_MARGIN },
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
