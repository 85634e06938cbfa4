import { StyleSheet, View } from 'react-native';
import * as app from '@/src/state/app';
import { useSelect } from '@/src/state/storeHooks';
import { DelayedSpinner } from './DelayedSpinner';

/** Covers the screen and blocks touches during requests that set `lockUI`. */
export function RequestOverlay() {
  const isLocked = useSelect(app.selectors.hasRuningRequestUILocked);
  const hasLoader = useSelect(app.selectors.hasRuningRequestLoader);
  if (!isLocked) return null;
  return (
    <View aria-busy style={styles.overlay}>
      {hasLoader && <DelayedSpinner />}
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255,255,255,0.2)',
  },
});
