import { View } from 'react-native';
import { AppConstants } from '@/src/core/constants';
import { Background } from './Background';

export const states = {
  Colour: () => (
    <View style={{ height: 80 }}>
      <Background value="#FF9CAC" />
    </View>
  ),
  Picture: () => (
    <View style={{ height: 160 }}>
      <Background type="image" value={`${AppConstants.IMAGE_OPTI_USE_FOR}steps/welcome.jpg`} />
    </View>
  ),
};
