import { useEffect, useRef, useState } from 'react';
import { Text } from 'react-native';
import { Loader } from '@/common/components/page/Loader';
import { useAutoRetry } from '@/common/components/hooks/useAutoRetry';
import * as inviteCode from '@/features/auth/data/inviteCode';
import * as onboarding from '@/features/auth/data/onboarding';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { CodeCells } from './CodeCells';
import { StepPage, type StepTexts } from './StepPage';
import { styles } from './TrainerCodeTemplate.styles';

type Datas = StepTexts & { label?: string; noCodeLabel?: string };
type Metas = { codeLength: number };

/** Asks for the invitation code from the user's trainer. A valid code opens the next onboarding step. */
export default function TrainerCodeTemplate({
  datas,
  metas,
  isFocused,
  stepName,
}: OnboardingTemplateProps<Datas, Metas>) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const [code, setCode] = useState('');
  const validCode = useSelect(inviteCode.selectors.validCode);
  const check = useSelect(app.selectors.request, 'check invite code');
  const isValid = validCode === true && code.length === metas.codeLength;
  useMoveOnWhenValid(stepName, isValid);

  // True after the user has left this step. On their return, the step shows a Continue button.
  const [wasLeft, setLeft] = useState(false);
  if (!isFocused && !wasLeft) setLeft(true);
  const goOn = () => dispatch(onboarding.actions.nextStep('continue'));

  function verify(typed: string) {
    // The invitation code is a secret, so it is left out of the analytics event.
    Tracker.onboarding.submit(stepName);
    // Dispatch this before `setCode`, because it clears `validCode`, the result for the previous code.
    dispatch(inviteCode.actions.verifyInviteCode(typed.toUpperCase()));
    setCode(typed.toUpperCase());
  }

  const problem = validCode === false ? describeProblem(check.message) : undefined;
  useAutoRetry(isFocused && problem === NOT_CHECKED && code !== '', () => verify(code));

  return (
    <StepPage datas={datas} metas={metas} onContinue={isValid && wasLeft ? goOn : undefined}>
      <CodeCells length={metas.codeLength} label={datas.label} error={problem && t(problem)} onComplete={verify} />
      {check.started && !check.done ? <Loader style={styles.style.loader} /> : null}
      {datas.noCodeLabel ? <Text style={styles.style.noCode}>{datas.noCodeLabel}</Text> : null}
    </StepPage>
  );
}

/** Error text for a code that could not be checked (e.g. offline) and may still be valid. */
const NOT_CHECKED = 'invitation_code_not_checked';

function describeProblem(message?: string): string {
  if (message === 'too_many_attempts') return 'invitation_code_too_many_attempts';
  return message === 'unvalid' ? 'invalid_invite_code' : NOT_CHECKED;
}

/** Opens the next onboarding step when the code turns valid, but only if this step is the current one. */
function useMoveOnWhenValid(stepName: string, isValid: boolean) {
  const dispatch = useAppDispatch();
  const isCurrent = useSelect(onboarding.selectors.stepName) === stepName;
  const wasValid = useRef(false);
  useEffect(() => {
    const hasTurnedValid = isValid && !wasValid.current;
    wasValid.current = isValid;
    if (hasTurnedValid && isCurrent) dispatch(onboarding.actions.nextStep('continue'));
  }, [isValid, isCurrent, dispatch]);
}
