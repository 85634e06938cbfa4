import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { reportTouch } from '../views/systemModal';

/** The root view of react-native-gesture-handler. Every component that handles gestures must be inside one. */
export const GestureRoot = ({ children }: { children: ReactNode }) => (
  <GestureHandlerRootView style={styles.fill} onTouchStart={reportTouch}>
    {children}
  </GestureHandlerRootView>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
