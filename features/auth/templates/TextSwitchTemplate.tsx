/*
 * Shows a title and description above the route buttons, with an optional text link below them.
 * All of them end in `useFollowRoute`: the buttons through `RouteButtons`, the link directly with
 * the route name "optionButton".
 */
import { View } from 'react-native';
import { commonStyles } from '@/common/components/theme/commonStyles';
import { TextButton } from '@/common/components/buttons/TextButton';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { Screen } from '@/features/auth/steps/Screen';
import { TitleDescription } from '@/features/auth/steps/TitleDescription';
import { type RouteButtonDatas, type RouteButtonMetas, RouteButtons, useFollowRoute } from './RouteButtons';
import type { StepTexts } from './StepPage';

/**
 * `optionLabel` alone decides whether the link is shown. Unlike the two buttons, the link is not
 * checked against `routes`.
 */
type Datas = StepTexts & RouteButtonDatas & { optionLabel?: string };

/** An onboarding step with a text and buttons, each of which leads to a different step. */
export default function TextSwitchTemplate({ datas, metas, routes }: OnboardingTemplateProps<Datas, RouteButtonMetas>) {
  // Used only by the link, because `RouteButtons` calls the same hook for its own buttons.
  const follow = useFollowRoute();
  return (
    <Screen
      background={metas.background}
      backgroundType={metas.backgroundType}
      style={commonStyles.style.screenContainer}
    >
      <View style={commonStyles.style.flex1}>
        <TitleDescription title={datas.title} description={datas.description} />
      </View>
      <RouteButtons
        datas={datas}
        metas={metas}
        routes={routes}
        bottomContent={
          datas.optionLabel ? <TextButton label={datas.optionLabel} onPress={() => follow('optionButton')} /> : null
        }
      />
    </Screen>
  );
}
