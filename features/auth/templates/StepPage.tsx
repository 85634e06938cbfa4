import type { ReactElement, ReactNode } from 'react';
import { View } from 'react-native';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { TextButton } from '@/common/components/buttons/TextButton';
import { useLocalize } from '@/common/components/connected';
import { ICON_NAMES } from '@/common/components/icons/Icon';
import { BottomButtonGroup } from '@/features/auth/steps/BottomButtonGroup';
import type { StepBackground } from '@/features/auth/steps/OnboardingTemplateProps';
import { Screen } from '@/features/auth/steps/Screen';
import { TitleDescription } from '@/features/auth/steps/TitleDescription';
import { useLongWait } from '@/features/auth/steps/useLongWait';
import { styles } from './StepPage.styles';

export type StepTexts = { title?: string; description?: string };

type Props = {
  datas: StepTexts;
  metas?: StepBackground;
  children?: ReactNode;
  continueLabel?: string;
  canContinue?: boolean;
  /** Without it the step has no button to go on: something else moves the flow. */
  onContinue?: () => void;
  /** Given where the user may leave the step unanswered. */
  onSkip?: () => void;
};

/** The page of a step that asks for something: what it is about, the question, and the ways on. */
export function StepPage({ datas, metas, children, continueLabel, canContinue = true, onContinue, onSkip }: Props) {
  const t = useLocalize();
  const isWaiting = useLongWait() && canContinue;
  const buttons: readonly ReactElement[] = onContinue
    ? [
        <PrimaryButton
          key="continue"
          label={continueLabel ?? t('continue')}
          enabled={canContinue}
          loading={isWaiting}
          onPress={onContinue}
        />,
      ]
    : [];

  return (
    <Screen background={metas?.background} backgroundType={metas?.backgroundType} noBackgroundColor={!metas}>
      <TitleDescription title={datas.title} description={datas.description} />
      <View style={styles.style.question}>{children}</View>
      <BottomButtonGroup
        topContent={buttons}
        bottomSide="right"
        bottomContent={
          onSkip ? (
            <TextButton level="secondary" label={t('skip')} icon={ICON_NAMES.RIGHT_OPEN} iconRight onPress={onSkip} />
          ) : null
        }
      />
    </Screen>
  );
}
