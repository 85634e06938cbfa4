import { StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from './Icon';
import { CODE_POINTS } from './glyphs';

export const states = {
  'Every glyph by name': () => (
    <View style={styles.grid}>
      {(Object.keys(CODE_POINTS) as IconName[]).map((name) => (
        <View key={name} style={styles.cell}>
          <Icon icon={name} size={28} />
          <Text style={styles.name}>{name}</Text>
        </View>
      ))}
    </View>
  ),
  'Sizes and colours': () => (
    <View style={styles.grid}>
      <Icon icon="heart" />
      <Icon icon="heart" size={24} style={{ color: 'crimson' }} />
      <Icon icon="heart" size={48} style={{ color: 'grey' }} />
    </View>
  ),
};

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  cell: { width: '25%', alignItems: 'center', paddingVertical: 10, gap: 6 },
  name: { fontFamily: 'Roboto-Regular', fontSize: 10, textAlign: 'center' },
});
