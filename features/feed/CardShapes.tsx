import { View } from 'react-native';
import { cardShapesStyles } from './CardShapes.styles';

const LINES = ['90%', '70%', '30%'] as const;

/** The outline of a card, while the first ones are on their way. */
export function CardShapes() {
  const sheet = cardShapesStyles.style;
  return (
    <View aria-hidden style={sheet.card}>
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
