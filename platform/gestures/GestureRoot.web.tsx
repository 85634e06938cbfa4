import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * On the web, gestures need no root view. A plain view keeps the gesture library (a third of the initial bundle) out
 * until a screen needs it.
 */
export const GestureRoot = ({ children }: { children: ReactNode }) => <View style={styles.fill}>{children}</View>;

const styles = StyleSheet.create({ fill: { flex: 1 } });
