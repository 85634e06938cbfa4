import { useIsFocused } from '@react-navigation/native';
import { createElement, useEffect } from 'react';
import { Keyboard, Text, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { KeyboardScrollView } from '@/common/components/fields/KeyboardScrollView';
import { PageView } from '@/common/components/page/PageView';
import { withTemplate, type TemplateLookup } from '@/common/components/templates';
import { useSettled } from '@/common/components/hooks/useSettled';
import { type OnboardingFlow, selectors, stepOf } from '@/features/auth/data/onboarding';
import { onBackButton } from '@/platform/keyboard/backButton';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useSelect } from '@/src/state/storeHooks';
import { styles } from './OnboardingScreen.styles';
import type { OnboardingTemplateProps, StepBackground } from './steps/OnboardingTemplateProps';

type Props = ScreenProps<{ stepName: string; headerTitle?: string }> & TemplateLookup;

/** Lets the current step finish its transition before the next steps are preloaded. */
const PRELOAD_DELAY_MS = 500;

/** Preloads the code of the onboarding steps that can follow `stepName`. */
function preloadNextSteps(flow: OnboardingFlow | null, stepName: string, getTemplate: TemplateLookup['getTemplate']) {
  const targets = Object.values(stepOf(flow, stepName)?.routes ?? {});
  const templates = targets.flatMap((target) => stepOf(flow, target)?.template ?? []);
  const timer = setTimeout(
    () => templates.forEach((name) => getTemplate('onboarding', name).preload?.()),
    PRELOAD_DELAY_MS,
  );
  return () => clearTimeout(timer);
}

/** Renders one onboarding step. The back end names the component (template) to render it with. */
function OnboardingScreen({ route, navigation, getTemplate }: Props) {
  const stepName = route.params?.stepName ?? '';
  const flow = useSelect(selectors.flow);
  const step = stepOf(flow, stepName);
  const isCurrent = useSelect(selectors.stepName) === stepName;
  const isFocused = useIsFocused();
  const isFirst = useSelect(selectors.history).length < 2;
  const isSettled = useSettled() || isFirst;
  const headerTitle = String(step?.datas.headerTitle ?? '');

  // Ignore Android's back button. Users go back with the button in the header.
  useEffect(() => onBackButton(() => true), []);
  // Call `setParams` only when the header title has changed, because the call re-renders every screen.
  const isTitleKnown = headerTitle === (route.params?.headerTitle ?? '');
  useEffect(() => {
    if (!isTitleKnown) navigation.setParams({ headerTitle });
  }, [navigation, headerTitle, isTitleKnown]);

  useEffect(() => preloadNextSteps(flow, stepName, getTemplate), [flow, stepName, getTemplate]);

  if (!step) return <Text>{`Error step name not found in flow: ${stepName}`}</Text>;

  const props: OnboardingTemplateProps = {
    isFocused,
    datas: step.datas,
    metas: step.metas,
    routes: step.routes,
    closeKeyboard: () => Keyboard.dismiss(),
    stepName,
  };
  const content = (
    // Block touches during a screen transition, so that a double tap cannot advance the onboarding twice.
    <View style={[styles.style.content, { pointerEvents: isCurrent && isSettled ? 'auto' : 'none' }]}>
      {createElement(getTemplate('onboarding', step.template), props)}
      <PageView.Onboarding page={stepName} />
    </View>
  );

  const { background, backgroundType } = step.metas as StepBackground;
  if (backgroundType !== 'image' || !background)
    return <KeyboardScrollView style={styles.style.page}>{content}</KeyboardScrollView>;
  return (
    <ImageOpti.Background source={{ uri: background }} format="fullScreen" resizeMode="cover">
      {step.datas.scroll === false ? content : <KeyboardScrollView>{content}</KeyboardScrollView>}
    </ImageOpti.Background>
  );
}

export default withTemplate(OnboardingScreen);
