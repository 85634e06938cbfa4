import { useEffect, useRef } from 'react';
import { commonStyles } from '@/common/components/theme/commonStyles';
import { TextButton } from '@/common/components/buttons/TextButton';
import * as browserAuth from '@/features/auth/data/browserAuth';
import * as onboarding from '@/features/auth/data/onboarding';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { Screen } from '@/features/auth/steps/Screen';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { type RouteButtonDatas, type RouteButtonMetas, RouteButtons, useFollowRoute } from './RouteButtons';
import { type Slide, SlideCarousel } from './SlideCarousel';

type Datas = RouteButtonDatas & { slides: readonly Slide[] };
type Props = OnboardingTemplateProps<Datas, RouteButtonMetas & { kestovaLogin?: boolean }>;

/** The next onboarding step opens after this delay, hidden behind the partner's sign-in page. */
const BROWSER_OPEN_DELAY_MS = 250;

/** An onboarding step with swipeable slides, and buttons that lead to other steps. */
export default function CarouselSwitchTemplate({ datas, metas, routes, isFocused }: Props) {
  const hookIsRunning = useSelect(onboarding.selectors.hookIsRunning);
  const hasPartnerLogin = Boolean(metas.kestovaLogin) && browserAuth.isOffered();

  return (
    <Screen
      background={metas.background}
      backgroundType={metas.backgroundType}
      style={commonStyles.style.screenContainer}
    >
      <SlideCarousel slides={datas.slides} />
      <RouteButtons
        datas={datas}
        metas={metas}
        routes={routes}
        isLoading={hookIsRunning}
        bottomContent={hasPartnerLogin ? <PartnerLogin isFocused={isFocused} /> : null}
      />
    </Screen>
  );
}

function PartnerLogin({ isFocused }: { isFocused: boolean }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const follow = useFollowRoute();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Don't open the next step if the user has left this step.
  useEffect(() => () => clearTimeout(timer.current), [isFocused]);

  function signIn() {
    dispatch(browserAuth.actions.requestLogin());
    clearTimeout(timer.current);
    timer.current = setTimeout(() => follow('button2'), BROWSER_OPEN_DELAY_MS);
  }
  return <TextButton label={t('kestova_login_button')} onPress={signIn} />;
}
