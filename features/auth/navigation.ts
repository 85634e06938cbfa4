/*
 * Describes a stack of two lazily loaded screens that starts with the onboarding step and takes
 * its header title from the route's parameters.
 */
import { lazy } from 'react';
import { backHeader } from '@/common/components/headers/stackHeaders';
import type { AppNavigationConfig, RouteEntry, ScreenOptions } from '@/src/services/navigation/featureNavigation';

/** The branch of the app in which a user signs in and goes through the first steps. */
export const onboardingStack = ({ onboardingOptions }: AppNavigationConfig): RouteEntry => ({
  initialRouteName: 'onboarding',
  stack: {
    onboarding: { screen: lazy(() => import('./OnboardingScreen')), navigationOptions: withStepTitle(onboardingOptions) },
    onboardingMoreTags: { screen: lazy(() => import('./OnboardingMoreTagsScreen')), navigationOptions: backHeader() },
  },
});

const withStepTitle =
  (options: ScreenOptions): ScreenOptions =>
  (props) => {
    const title = String(props.route.params?.headerTitle ?? '');
    // `title` comes after the spread, so it overrides a title from the given options, even with an
    // empty string when `headerTitle` is missing.
    return { ...(typeof options === 'function' ? options(props) : options), title, headerBackTitle: title, headerBackTruncatedTitle: title };
  };
