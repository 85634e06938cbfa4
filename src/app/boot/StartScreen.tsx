import { useEffect } from 'react';
import { Image, Text, View } from 'react-native';
import { connected, type Connected } from '@/common/components/connected';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { useSignOut } from '@/common/components/menus/useSignOut';
import { useTemplates } from '@/common/components/templates';
import { TextButton } from '@/common/components/buttons/TextButton';
import * as auth from '@/features/auth/data/auth';
import { OnboardingScreen } from '@/features/auth/navigation';
import * as app from '@/src/state/app';
import { styles } from './StartScreen.styles';

const mapSelectors = { trouble: app.selectors.startTrouble, isSignedIn: auth.selectors.logged };
const mapActions = { retry: app.actions.retryStart, restart: app.actions.restart };

const NOTICES: Record<app.StartTrouble, { title: string; text: string }> = {
  offline: { title: 'start_offline', text: 'start_offline_hint' },
  slow: { title: 'start_slow', text: 'start_slow_hint' },
  failed: { title: 'start_failed', text: 'start_failed_hint' },
};

/** Rendered behind the splash screen during start-up. Shows the reason when start-up cannot finish. */
function StartScreen({ trouble, isSignedIn, retry, restart, t }: Connected<typeof mapSelectors, typeof mapActions>) {
  const { getTemplate } = useTemplates();
  const signOut = useSignOut();

  // Preloads the first onboarding screen while start-up is still waiting for the back end.
  useEffect(() => {
    if (isSignedIn) return;
    OnboardingScreen.preload();
    getTemplate('onboarding', 'CarouselSwitchTemplate').preload?.();
  }, [isSignedIn, getTemplate]);

  return (
    <View style={styles.style.screen}>
      <Image source={require('@/assets/splash.png')} style={styles.style.logo} accessible={false} />
      {trouble && (
        <View style={styles.style.notice} accessibilityLiveRegion="polite">
          <Text style={styles.style.title} accessibilityRole="header">
            {t(NOTICES[trouble].title)}
          </Text>
          <Text style={styles.style.text}>{t(NOTICES[trouble].text)}</Text>
          <View style={styles.style.buttons}>
            {trouble === 'failed' ? (
              <PrimaryButton label={t('start_restart')} onPress={() => restart(true)} />
            ) : (
              <PrimaryButton label={t('start_retry')} onPress={() => retry()} />
            )}
            {isSignedIn && <TextButton label={t('start_sign_out')} onPress={() => void signOut()} />}
          </View>
        </View>
      )}
    </View>
  );
}

export default connected(mapSelectors, mapActions, StartScreen);
