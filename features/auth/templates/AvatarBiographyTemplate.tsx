import { View } from 'react-native';
import { InputField } from '@/common/components/fields/InputField';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { useStepDraft } from '@/features/auth/steps/useStepDraft';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { Avatar } from './Avatar';
import { styles } from './AvatarBiographyTemplate.styles';
import { StepPage, type StepTexts } from './StepPage';
import { useProfileStep } from './useProfileStep';

type Datas = StepTexts & { label?: string; placeholder?: string };
type Metas = { profileField: string; maxLength?: number; allowSkip?: boolean; picturePlaceholder?: string };

/** Asks for a profile picture and a short biography. */
export default function AvatarBiographyTemplate({
  datas,
  metas,
  closeKeyboard,
  stepName,
}: OnboardingTemplateProps<Datas, Metas>) {
  const { profileField: field, maxLength, allowSkip, picturePlaceholder } = metas;
  const { saved, save, goNext } = useProfileStep(stepName, `updatebiography${field}`);
  const { values, type } = useStepDraft(stepName, { [field]: saved(field) });
  const description = values[field]!;

  function submit() {
    Tracker.onboarding.submit(stepName, { text: description });
    save({ [field]: description });
    closeKeyboard();
  }
  return (
    <StepPage datas={datas} metas={metas} onContinue={submit} onSkip={allowSkip ? goNext : undefined}>
      <Avatar placeholder={picturePlaceholder} />
      <View style={styles.style.biography}>
        <InputField
          name="biography"
          label={datas.label}
          placeHolder={datas.placeholder}
          value={description}
          onChange={type(field)}
          maxLength={maxLength}
          multiline
        />
      </View>
    </StepPage>
  );
}
