import { Component, type ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { splash } from '@/platform/system/splash';
import { restart, restartEmpty } from '@/src/app/store/restart';
import { translateBundled } from '@/src/core/deviceLanguage';
import { styles } from './EnvSelector.styles';

/** The root error boundary. Without it, a render error outside the screens would leave the app blank. */
export class CrashBoundary extends Component<{ children: ReactNode }, { hasCrashed: boolean }> {
  override state = { hasCrashed: false };

  static getDerivedStateFromError() {
    return { hasCrashed: true };
  }

  override componentDidCatch() {
    splash.hide();
  }

  override render() {
    if (!this.state.hasCrashed) return this.props.children;
    return (
      <View style={styles.refusal}>
        <Text style={styles.title}>{translateBundled('crash_title')}</Text>
        <Text style={[styles.text, styles.notice]}>{translateBundled('crash_hint')}</Text>
        <Pressable
          accessibilityRole="button"
          onPress={() => void restart({ isFresh: true })}
          style={[styles.button, styles.wide]}
        >
          <Text style={styles.buttonText}>{translateBundled('start_restart')}</Text>
        </Pressable>
        <Text style={[styles.text, styles.notice, styles.lastResort]}>{translateBundled('crash_sign_out_hint')}</Text>
        <Pressable
          accessibilityRole="button"
          onPress={() => void restartEmpty()}
          style={[styles.button, styles.outlined, styles.wide]}
        >
          <Text style={[styles.buttonText, styles.outlinedText]}>{translateBundled('start_sign_out')}</Text>
        </Pressable>
      </View>
    );
  }
}
