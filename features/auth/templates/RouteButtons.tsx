/*
 * Renders up to two buttons whose labels, levels and destinations come from the step's
 * configuration. The names "button1" and "button2" tie everything together: they look up the
 * route, the label and the level, and they are the route name that gets dispatched.
 * `useFollowRoute` is exported so that a template can send its own extra link down the same path.
 */
import { type ReactNode, useState } from 'react';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import * as onboarding from '@/features/auth/data/onboarding';
import { BottomButtonGroup } from '@/features/auth/steps/BottomButtonGroup';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { useIsSlowRequest } from '@/features/auth/steps/useIsSlowRequest';
import { useAppDispatch } from '@/src/state/storeHooks';
import { styles } from './RouteButtons.styles';

export type RouteButtonDatas = { button1Label?: string; button2Label?: string };
type Level = 'primary' | 'secondary';
export type RouteButtonMetas = { button1Type?: Level; button2Type?: Level };

/**
 * Only these three template props are needed, so a template can pass its own wider `datas`, as
 * `TextSwitchTemplate` does.
 */
type Props = Pick<OnboardingTemplateProps<RouteButtonDatas, RouteButtonMetas>, 'datas' | 'metas' | 'routes'> & {
  isLoading?: boolean;
  bottomContent?: ReactNode;
};

/** Returns a function that deletes this step's saved data and follows a route, e.g. "button1", to the next step. */
export function useFollowRoute() {
  const dispatch = useAppDispatch();
  // `nextStep` is not dispatched here. It travels inside `resetStepData` as the action to follow
  // it.
  return (routeName: string) => dispatch(onboarding.actions.resetStepData(onboarding.actions.nextStep(routeName)));
}

/** Buttons that open other onboarding steps. A button is hidden if `routes` has no step for it. */
export function RouteButtons({ datas, metas, routes, isLoading = false, bottomContent }: Props) {
  const follow = useFollowRoute();
  const isWaiting = useIsSlowRequest();
  // The slow-request flag does not say which button caused it, so this does. It stays set after
  // the request, and the spinner stops because `isWaiting` turns false.
  const [pressed, setPressed] = useState<string>();
  // `as const` keeps the names as literal types, so that `${name}Label` is a known key of `datas`.
  // Routes of { button2: 'b' } give one button, labelled with `button2Label`.
  const buttons = (['button1', 'button2'] as const)
    .filter((name) => routes[name])
    .map((name) => (
      <PrimaryButton
        key={name}
        label={datas[`${name}Label`]}
        level={metas[`${name}Type`]}
        loading={isLoading || (isWaiting && pressed === name)}
        onPress={() => {
          setPressed(name);
          follow(name);
        }}
        style={styles.style.button}
      />
    ));
  return <BottomButtonGroup topContent={buttons} bottomContent={bottomContent} />;
}
