import { StackHeader } from '@/common/components/headers/StackHeader';
import { lazily } from '@/common/components/page/lazily';
import type { OnboardingStep } from '@/features/auth/data/onboarding';
import type { AppNavigationConfig, RouteEntry, ScreenOptions } from '@/src/services/navigation/featureNavigation';
import FirstScreen from './OnboardingScreen';

/** What a newcomer sees first comes with the app: it would take a dozen small files to fetch. It runs when it is drawn. */
export const OnboardingScreen = lazily(async () => ({ default: FirstScreen }));

/** The branch of the app in which a user signs in and goes through the first steps. */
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

/** The tag list says what the step says that it belongs to. */
const withTitleOfOpener: ScreenOptions = ({ route }) => {
  const { title = '' } = (route.params?.datas ?? {}) as OnboardingStep['datas'];
  return { header: (props) => <StackHeader {...props} defaultTitle={String(title)} hasSmallTitle /> };
};
