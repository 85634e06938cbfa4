import { useEffect } from 'react';
import { Image, Text, View } from 'react-native';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { useSignOut } from '@/common/components/menus/useSignOut';
import { useTemplates } from '@/common/components/templates';
import { TextButton } from '@/common/components/buttons/TextButton';
import * as auth from '@/features/auth/data/auth';
import { OnboardingScreen } from '@/features/auth/navigation';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { styles } from './StartScreen.styles';

const NOTICES: Record<app.StartTrouble, { title: string; text: string }> = {
  offline: { title: 'start_offline', text: 'start_offline_hint' },
  slow: { title: 'start_slow', text: 'start_slow_hint' },
  failed: { title: 'start_failed', text: 'start_failed_hint' },
};

/** Rendered behind the splash screen during start-up. Shows the reason when start-up cannot finish. */
export default function StartScreen() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const trouble = useSelect(app.selectors.startTrouble);
  const isSignedIn = useSelect(auth.selectors.logged);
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
              <PrimaryButton label={t('start_restart')} onPress={() => dispatch(app.actions.restart(true))} />
            ) : (
              <PrimaryButton label={t('start_retry')} onPress={() => dispatch(app.actions.retryStart())} />
            )}
            {isSignedIn && <TextButton label={t('start_sign_out')} onPress={() => void signOut()} />}
          </View>
        </View>
      )}
    </View>
  );
}
