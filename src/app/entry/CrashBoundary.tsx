import { Component, type ReactNode } from 'react';
import { Pressable, Text, View } from 'react-native';
import { splash } from '@/platform/splash';
import { restart, restartEmpty } from '@/src/app/store/restart';
import { sayOwn } from '@/src/core/ownLanguage';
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
        <Text style={styles.title}>{sayOwn('Something went wrong')}</Text>
        <Text style={[styles.text, styles.notice]}>{sayOwn('Lumacrest has to start again. What you have written stays.')}</Text>
        <Pressable accessibilityRole="button" onPress={() => void restart({ isFresh: true })} style={[styles.button, styles.wide]}>
          <Text style={styles.buttonText}>{sayOwn('Start again')}</Text>
        </Pressable>
        <Text style={[styles.text, styles.notice, styles.lastResort]}>{sayOwn('If this page comes back, sign out. Unsent messages are lost then.')}</Text>
        <Pressable accessibilityRole="button" onPress={() => void restartEmpty()} style={[styles.button, styles.outlined, styles.wide]}>
          <Text style={[styles.buttonText, styles.outlinedText]}>{sayOwn('Sign out')}</Text>
        </Pressable>
      </View>
    );
  }
}
