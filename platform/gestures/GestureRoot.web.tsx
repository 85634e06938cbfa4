import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** On the web, gestures need no root view. This keeps the large gesture library out of the initial bundle. */
export const GestureRoot = ({ children }: { children: ReactNode }) => <View style={styles.fill}>{children}</View>;

const styles = StyleSheet.create({ fill: { flex: 1 } });
