/*
 * Lays out an input step inside `Screen`: title and description, then the step's own fields, then
 * the buttons. It keeps no state of its own. The calling template decides whether Continue is
 * enabled through `canContinue`, and which buttons exist by passing or omitting `onContinue` and
 * `onSkip`. Loading is the one thing it works out itself, from the slow-request hook.
 */
import type { ReactElement, ReactNode } from 'react';
import { View } from 'react-native';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { TextButton } from '@/common/components/buttons/TextButton';
import { ICON_NAMES } from '@/common/components/icons/Icon';
import { BottomButtonGroup } from '@/features/auth/steps/BottomButtonGroup';
import type { StepBackground } from '@/features/auth/steps/OnboardingTemplateProps';
import { Screen } from '@/features/auth/steps/Screen';
import { TitleDescription } from '@/features/auth/steps/TitleDescription';
import { useIsSlowRequest } from '@/features/auth/steps/useIsSlowRequest';
import { useLocalize } from '@/src/state/storeHooks';
import { styles } from './StepPage.styles';

export type StepTexts = { title?: string; description?: string };

type Props = {
  datas: StepTexts;
  /**
   * Omitting this also turns on `noBackgroundColor` for the screen.
   */
  metas?: StepBackground;
  children?: ReactNode;
  continueLabel?: string;
  /**
   * Disables the button but keeps it visible. To remove it, omit `onContinue`.
   */
  canContinue?: boolean;
  /** Omit to hide the Continue button, for steps that advance by other means. */
  onContinue?: () => void;
  /** Pass to show a Skip button. */
  onSkip?: () => void;
};

/** The layout of a step that asks for input: title, fields, and the Continue and Skip buttons. */
export function StepPage({ datas, metas, children, continueLabel, canContinue = true, onContinue, onSkip }: Props) {
  const t = useLocalize();
  // A disabled button never shows the spinner, even during a slow request. The hook stands to the
  // left of `&&` so that it runs on every render, as React requires.
  const isWaiting = useIsSlowRequest() && canContinue;
  // Elements in an array need a key. With no handler the array is empty, as in
  // `TrainerCodeTemplate` until a valid code is revisited.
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
