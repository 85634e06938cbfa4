import { useState } from 'react';
import type { TextInputProps } from 'react-native';
import { useLocalize, useSend } from '@/common/components/connected';
import { PhoneField } from '@/common/components/PhoneField/PhoneField';
import { InputField } from '@/common/components/InputField';
import * as onboarding from '@/features/auth/data/onboarding';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import * as meProfile from '@/features/people/data/meProfile';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import { StepPage, type StepTexts } from './StepPage';
import { useSavedText } from './useProfileStep';

/** One field of the step. */
export type OnboardingInfoField = {
  /** The profile field it fills; one that names a "phoneNumber" is a phone field. */
  key: string;
  disabled?: boolean;
  /** Phone fields: the profile field that holds the number's region. */
  prefix?: string;
  data: {
    label: string;
    /** Phone fields: the region to begin with, such as "FR". */
    placeholder?: string;
    minLength?: number;
    textContentType?: TextInputProps['textContentType'];
    keyboardType?: TextInputProps['keyboardType'];
    numberFormat?: string;
  };
};
type Datas = StepTexts & { fields: readonly OnboardingInfoField[] | Readonly<Record<string, OnboardingInfoField>> };

/** Details of the user or of their shop. They are saved while the flow already moves on. */
export default function PersonnalInformationTemplate({ datas, metas, closeKeyboard, stepName }: OnboardingTemplateProps<Datas, { disabled?: boolean }>) {
  const send = useSend();
  const saved = useSavedText();
  const fields = Object.values(datas.fields);
  const [values, setValues] = useState(() => Object.fromEntries(fields.map(({ key }) => [key, saved(key)])));
  const isLongEnough = fields.every(({ key, data }) => values[key]!.length >= (data.minLength ?? 0));

  function submit() {
    Tracker.onboarding.submit(stepName, { name: values.pointOfSales, address: values.posAddress });
    closeKeyboard();
    send(meProfile.actions.requestUpdateProfile(values));
    send(app.actions.clearDoneRequests());
    send(onboarding.actions.nextStep('continue'));
  }
  return (
    <StepPage datas={datas} metas={metas} canContinue={isLongEnough} onContinue={submit}>
      {fields.map((field) => (
        <InfoField
          key={field.key}
          field={field}
          enabled={!metas.disabled && !field.disabled}
          value={values[field.key]!}
          onChange={(text) => setValues((current) => ({ ...current, [field.key]: text }))}
        />
      ))}
    </StepPage>
  );
}

type InfoFieldProps = { field: OnboardingInfoField; enabled: boolean; value: string; onChange: (text: string) => void };

function InfoField({ field, ...input }: InfoFieldProps) {
  const t = useLocalize();
  const { label, placeholder = '', textContentType = 'none', keyboardType = 'default', numberFormat } = field.data;
  const common = { ...input, name: label, label, textContentType, keyboardType };
  if (!field.key.includes('phoneNumber')) return <InputField {...common} placeHolder={placeholder} />;
  return <PhoneField {...common} regionField={field.prefix!} defaultRegion={placeholder} numberFormat={numberFormat} headerLabel={t('indicativeNumber')} />;
}
