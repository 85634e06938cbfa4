import { Component, type ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { splash } from '@/platform/splash';
import { restart } from '@/src/app/store/restart';
import { styles } from './EnvSelector.styles';

/** The last resort when the frame around the screens cannot be drawn: without it the app would stay blank. */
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
        <Text style={styles.title}>Something went wrong</Text>
        <Text style={styles.text}>Lumacrest has to start again.</Text>
        <Pressable accessibilityRole="button" onPress={() => void restart()} style={[styles.button, styles.wide]}>
          <Text style={styles.buttonText}>Start again</Text>
        </Pressable>
      </View>
    );
  }
}
