import { Component, type ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { splash } from '@/platform/system/splash';
import { restart, restartEmpty } from '@/src/app/store/restart';
import { UnreadableStorageError } from '@/src/app/store/storageBackends';
import { translateBundled } from '@/src/core/deviceLanguage';
import { styles } from './EnvSelector.styles';

/** What the user can do about a crash at start-up. The last resort deletes what is stored on the device. */
const CRASH = {
  title: 'crash_title',
  hint: 'crash_hint',
  action: { label: 'start_restart', onPress: () => void restart({ isFresh: true }) },
  lastResort: { hint: 'crash_sign_out_hint', label: 'start_sign_out' },
};
const UNREADABLE_STORAGE: typeof CRASH = {
  title: 'start_failed',
  hint: 'storage_unreadable_hint',
  action: { label: 'start_retry', onPress: () => void restart() },
  lastResort: { hint: 'storage_clear_hint', label: 'start_restart' },
};

/** The root error boundary. Without it, a render error outside the screens would leave the app blank. */
export class CrashBoundary extends Component<{ children: ReactNode }, { notice?: typeof CRASH }> {
  override state: { notice?: typeof CRASH } = {};

  static getDerivedStateFromError(error: unknown) {
    return { notice: error instanceof UnreadableStorageError ? UNREADABLE_STORAGE : CRASH };
  }

  override componentDidCatch() {
    splash.hide();
  }

  override render() {
    if (!this.state.notice) return this.props.children;
    const { title, hint, action, lastResort } = this.state.notice;
    return (
      <View style={styles.refusal}>
        <Text style={styles.title}>{translateBundled(title)}</Text>
        <Text style={[styles.text, styles.notice]}>{translateBundled(hint)}</Text>
        <Pressable accessibilityRole="button" onPress={action.onPress} style={[styles.button, styles.wide]}>
          <Text style={styles.buttonText}>{translateBundled(action.label)}</Text>
        </Pressable>
        <Text style={[styles.text, styles.notice, styles.lastResort]}>{translateBundled(lastResort.hint)}</Text>
        <Pressable
          accessibilityRole="button"
          onPress={() => void restartEmpty()}
          style={[styles.button, styles.outlined, styles.wide]}
        >
          <Text style={[styles.buttonText, styles.outlinedText]}>{translateBundled(lastResort.label)}</Text>
        </Pressable>
      </View>
    );
  }
}
