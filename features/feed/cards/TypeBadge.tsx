import { Text, View } from 'react-native';
import { cardStyles } from './card.styles';

/** The document type label, overlaid on a card's image. */
export const TypeBadge = ({ text }: { text: string }) => (
  <View style={cardStyles.style.badge}>
    <Text numberOfLines={1} style={cardStyles.style.badgeText}>
      {text}
    </Text>
  </View>
);
