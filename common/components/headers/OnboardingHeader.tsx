import type { StackNavigationOptions } from '@react-navigation/stack';
import { useEffect } from 'react';
import { Animated, View } from 'react-native';
import { useAnimatedValue } from '@/common/components/hooks/useAnimatedValue';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import * as onboarding from '@/features/auth/data/onboarding';
import { useNativeDriver } from '@/platform/views/animation';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { BackButton } from './BackButton';
import { HeaderLogo } from './HeaderLogo';
import { onboardingHeaderStyles } from './OnboardingHeader.styles';

const HEIGHT = 60;

/** The onboarding header: the logo, a progress bar, and a back button if the current step allows it. */
export function OnboardingHeader() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const step = useSelect(onboarding.selectors.step);
  const { top } = useSafeAreaInsets();
  const sheet = onboardingHeaderStyles.style;
  const allowBack = step?.metas.allowBack;
  const progress = step?.progress ?? 0;

  const shown = useAnimatedValue(progress);
  useEffect(() => {
    Animated.timing(shown, { toValue: progress, duration: 1500, delay: 300, useNativeDriver }).start();
  }, [shown, progress]);

  return (
    <View style={[sheet.header, { height: top + HEIGHT, paddingTop: top }]}>
      <HeaderLogo />
      {allowBack !== 'none' && (
        <BackButton
          onPress={() =>
            allowBack === 'logout' ? dispatch(app.actions.logout()) : dispatch(onboarding.actions.goBack())
          }
          style={[sheet.back, { top }]}
        />
      )}
      <Animated.View
        accessibilityRole="progressbar"
        accessibilityLabel={t('onboarding_progress')}
        aria-valuemin={0}
        aria-valuemax={100}
        aria-valuenow={Math.round(progress * 100)}
        style={[sheet.progress, { transform: [{ scaleX: shown }] }]}
      />
    </View>
  );
}

export const onboardingOptions: StackNavigationOptions = { header: () => <OnboardingHeader />, gestureEnabled: false };
