import { View } from 'react-native';
import { IconButton } from './IconButton';

export const states = {
  Default: () => <IconButton icon="share" accessibilityLabel="Share" size={22} />,
  'Filled, and filled inverted': () => (
    <View style={{ flexDirection: 'row', gap: 20, padding: 20, backgroundColor: 'tan' }}>
      <IconButton icon="close" accessibilityLabel="Close" theme="filled" />
      <IconButton icon="close" accessibilityLabel="Close" theme="filledInverted" />
    </View>
  ),
};
