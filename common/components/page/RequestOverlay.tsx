import { StyleSheet, View } from 'react-native';
import * as app from '@/src/state/app';
import { type Connected, connected } from '../connected';
import { DelayedSpinner } from './DelayedSpinner';

const mapSelectors = {
  isLocked: app.selectors.hasRuningRequestUILocked,
  hasLoader: app.selectors.hasRuningRequestLoader,
};

/** Covers the screen and blocks touches during requests that set `lockUI`. */
export const RequestOverlay = connected(mapSelectors, {}, ({ isLocked, hasLoader }: Connected<typeof mapSelectors>) =>
  isLocked ? (
    <View aria-busy style={styles.overlay}>
      {hasLoader && <DelayedSpinner />}
    </View>
  ) : null,
);

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255,255,255,0.2)',
  },
});
