import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * On the web, gestures need no root view. A plain view keeps react-native-gesture-handler out of the initial bundle,
 * where it would make up a third of the size.
 */
export const GestureRoot = ({ children }: { children: ReactNode }) => <View style={styles.fill}>{children}</View>;

const styles = StyleSheet.create({ fill: { flex: 1 } });
