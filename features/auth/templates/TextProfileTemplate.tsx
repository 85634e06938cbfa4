/*
 * Edits one profile field, chosen by the server through `profileField`. The text starts from the
 * saved profile value, lives in the step's draft while the user types, and goes to `save` on
 * Continue. This component never dispatches the next step itself: saving and moving on both belong
 * to `useProfileStep`.
 */
import { InputField } from '@/common/components/fields/InputField';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { useStepDraft } from '@/features/auth/steps/useStepDraft';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { StepPage, type StepTexts } from './StepPage';
import { useProfileStep } from './useProfileStep';

type Datas = StepTexts & { label?: string; placeholder?: string };
/**
 * A `minLength` of 0 makes the field optional: Skip appears. Any higher minimum hides Skip.
 */
type Metas = { profileField: string; minLength?: number; maxLength?: number; multiline?: boolean };

/** Whether the text's length is within the limits. The server must send both limits, or no text is valid. */
const fits = (text: string, { minLength = Infinity, maxLength = -Infinity }: Metas) =>
  text.length >= minLength && text.length <= maxLength;

/** An onboarding step with one text field of the user's profile. */
export default function TextProfileTemplate({
  datas,
  metas,
  closeKeyboard,
  stepName,
}: OnboardingTemplateProps<Datas, Metas>) {
  const { profileField: field, maxLength, multiline, minLength } = metas;
  // The second argument differs for each field: "city" gives "profileStatuscity".
  const { saved, save, goNext } = useProfileStep(stepName, `profileStatus${field}`);
  const { values, type } = useStepDraft(stepName, { [field]: saved(field) });
  // The `!` relies on the draft keeping the key that it was given above.
  const value = values[field]!;

  function submit() {
    // With a minimum of 0, an empty text is within the limits and Continue is enabled, but
    // pressing it stops here. Skip is the way past an empty field.
    if (!value) return;
    Tracker.onboarding.submit(stepName, { city: value });
    save({ [field]: value });
    closeKeyboard();
  }
  return (
    <StepPage
      datas={datas}
      metas={metas}
      canContinue={fits(value, metas)}
      onContinue={submit}
      onSkip={minLength ? undefined : goNext}
    >
      <InputField
        name="profile"
        label={datas.label}
        placeHolder={datas.placeholder}
        value={value}
        onChange={type(field)}
        maxLength={maxLength}
        multiline={multiline}
      />
    </StepPage>
  );
}
