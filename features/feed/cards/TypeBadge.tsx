import { Text, View } from 'react-native';
import { cardStyles } from './card.styles';

/** What kind of document it is, over its picture. */
export const TypeBadge = ({ text }: { text: string }) => (
  <View style={cardStyles.style.badge}>
    <Text numberOfLines={1} style={cardStyles.style.badgeText}>
      {text}
    </Text>
  </View>
);
