import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** In the browser gestures need no root. So their library, a third of the first script, comes only with a screen that uses it. */
export const GestureRoot = ({ children }: { children: ReactNode }) => <View style={styles.fill}>{children}</View>;

const styles = StyleSheet.create({ fill: { flex: 1 } });
