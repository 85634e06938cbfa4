import { StackHeader } from '@/common/components/headers/StackHeader';
import { lazily } from '@/common/components/page/lazily';
import type { OnboardingStep } from '@/features/auth/data/onboarding';
import type { AppNavigationConfig, RouteEntry, ScreenOptions } from '@/src/services/navigation/featureNavigation';
import FirstScreen from './OnboardingScreen';

/** Part of the main bundle, because new users see this screen first. Its code runs only when it is shown. */
export const OnboardingScreen = lazily(async () => ({ default: FirstScreen }));

/** The navigation stack for sign-in and onboarding. */
export const onboardingStack = ({ onboardingOptions }: AppNavigationConfig): RouteEntry => ({
  initialRouteName: 'onboarding',
  stack: {
    onboarding: { screen: OnboardingScreen, navigationOptions: withStepTitle(onboardingOptions) },
    onboardingMoreTags: {
      screen: lazily(() => import('./OnboardingMoreTagsScreen')),
      navigationOptions: withTitleOfOpener,
    },
  },
});

const withStepTitle =
  (options: ScreenOptions): ScreenOptions =>
  (props) => {
    const title = String(props.route.params?.headerTitle ?? '');
    return {
      ...(typeof options === 'function' ? options(props) : options),
      title,
      headerBackTitle: title,
      headerBackTruncatedTitle: title,
    };
  };

/** The screen that lists all tags takes its header title from the onboarding step that opened it. */
const withTitleOfOpener: ScreenOptions = ({ route }) => {
  const { title = '' } = (route.params?.datas ?? {}) as OnboardingStep['datas'];
  return { header: (props) => <StackHeader {...props} defaultTitle={String(title)} hasSmallTitle /> };
};
