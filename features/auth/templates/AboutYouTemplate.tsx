import { useRef } from 'react';
import type { TextInputInstance } from 'react-native';
import { ComboBox } from '@/common/components/fields/ComboBox';
import { ICON_NAMES } from '@/common/components/icons/Icon';
import { InputField } from '@/common/components/fields/InputField';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { required, useForm } from '@/features/auth/steps/useForm';
import { useStepDraft } from '@/features/auth/steps/useStepDraft';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import * as translation from '@/src/state/translation';
import { useLang } from '@/src/state/useLang';
import { StepPage, type StepTexts } from './StepPage';
import { useProfileStep } from './useProfileStep';

const mustBeGiven = [required('onboarding_error_required_field')];
const rules = { firstName: mustBeGiven, lastName: mustBeGiven };

/** Trims a name and collapses repeated whitespace. */
const normalised = (name: string) => name.trim().replace(/\s{2,}/g, ' ');

/** Asks for the user's first and last name and, optionally, the app's language. */
export default function AboutYouTemplate({
  datas,
  metas,
  closeKeyboard,
  stepName,
}: OnboardingTemplateProps<StepTexts & { withLanguage?: boolean }>) {
  const t = useLocalize();
  const { saved, save } = useProfileStep(stepName, 'about_you');
  const typed = useStepDraft(stepName, { firstName: saved('firstName'), lastName: saved('lastName') });
  const { values, errors, change, submit } = useForm(rules, typed.values as Record<keyof typeof rules, string>);
  const { lang } = useLang();
  const lastName = useRef<TextInputInstance>(null);

  function saveNames(names: typeof values) {
    Tracker.onboarding.submit(stepName, { language: lang, ...names });
    closeKeyboard();
    save({ firstName: normalised(names.firstName), lastName: normalised(names.lastName), lang });
  }
  const nameField = (name: keyof typeof rules, label: string) => ({
    name,
    label: t(label),
    placeHolder: t(`${label}_placeholder`),
    value: values[name],
    onChange(text: string) {
      typed.type(name)(text);
      change(name)(text);
    },
    errorMessage: errors[name] && t(errors[name]),
    autoCapitalize: 'words' as const,
  });

  return (
    <StepPage datas={datas} metas={metas} onContinue={() => submit(saveNames)}>
      {datas.withLanguage ? <LanguageField lang={lang} /> : null}
      <InputField
        {...nameField('firstName', 'firstname')}
        autoComplete="given-name"
        textContentType="givenName"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => lastName.current?.focus()}
      />
      <InputField
        ref={lastName}
        {...nameField('lastName', 'lastname')}
        autoComplete="family-name"
        textContentType="familyName"
        returnKeyType="go"
        onSubmitEditing={() => submit(saveNames)}
      />
    </StepPage>
  );
}

function LanguageField({ lang }: { lang: string }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const languages = useSelect(translation.selectors.availableLanguages);
  return (
    <ComboBox
      label={t('onboarding_language_label')}
      placeHolder={t('onboarding_language_placeholder')}
      data={languages}
      value={lang}
      icon={ICON_NAMES.DOWN_OPEN}
      labelExtractor={(code: string) => t(`language_${code}`)}
      onChange={(code: string) => dispatch(translation.actions.setLanguage(code))}
    />
  );
}
