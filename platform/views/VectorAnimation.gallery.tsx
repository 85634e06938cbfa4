import { StyleSheet } from 'react-native';
import typing from '../samples/typing.json';
import { VectorAnimation } from './VectorAnimation';

export const states = {
  'Looping, double speed, red': () => (
    <VectorAnimation
      source={typing}
      isRepeated
      speed={2}
      tint={{ layer: 'Layer 5', color: '#c90322' }}
      style={styles.small}
    />
  ),
  Once: () => <VectorAnimation source={typing} style={styles.large} />,
};

const styles = StyleSheet.create({ small: { width: 30, height: 30 }, large: { width: 300, height: 300 } });
