import { View } from 'react-native';
import { AddButton } from './AddButton';

const nothing = () => {};

export const states = {
  Default: () => (
    <View style={{ height: 110 }}>
      <AddButton accessibilityLabel="New event" onPress={nothing} />
    </View>
  ),
  'While it begins': () => (
    <View style={{ height: 110 }}>
      <AddButton accessibilityLabel="New event" isRunning onPress={nothing} />
    </View>
  ),
};
