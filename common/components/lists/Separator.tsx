/*
 * Draws a translucent grey line, one point high and full width.
 */
import { StyleSheet, View } from 'react-native';

export const Separator = () => <View style={styles.line} />;

const styles = StyleSheet.create({ line: { width: '100%', height: 1, backgroundColor: 'rgba(162, 162, 162, 0.34)' } });
