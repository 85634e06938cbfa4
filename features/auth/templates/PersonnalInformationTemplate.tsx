import type { TextInputProps } from 'react-native';
import { PhoneField } from '@/common/components/fields/PhoneField/PhoneField';
import { InputField } from '@/common/components/fields/InputField';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { useStepSave } from '@/features/auth/steps/useStepSave';
import { useStepDraft } from '@/features/auth/steps/useStepDraft';
import * as meProfile from '@/features/people/data/meProfile';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import { StepPage, type StepTexts } from './StepPage';
import { useSavedText } from './useProfileStep';

/** One input field of the personal information step. */
export type OnboardingInfoField = {
  /** The profile field to fill. A key that contains "phoneNumber" renders a phone field. */
  key: string;
  disabled?: boolean;
  /** Only for a phone number: the name of the profile field that stores its country, e.g. "region". */
  prefix?: string;
  data: {
    label: string;
    /** The input's placeholder. For a phone number, this is the default country instead, such as "FR". */
    placeholder?: string;
    minLength?: number;
    textContentType?: TextInputProps['textContentType'];
    keyboardType?: TextInputProps['keyboardType'];
    numberType?: string;
    numberFormat?: string;
  };
};
type Datas = StepTexts & {
  fields?: readonly OnboardingInfoField[] | Readonly<Record<string, OnboardingInfoField>> | null;
};

const REQUEST = 'personal information';

/** Asks for details of the user or of their point of sale. */
export default function PersonnalInformationTemplate({
  datas,
  metas,
  closeKeyboard,
  stepName,
}: OnboardingTemplateProps<Datas, { disabled?: boolean }>) {
  const dispatch = useAppDispatch();
  useStepSave(stepName, REQUEST);
  const saved = useSavedText();
  const fields = Object.values(datas.fields ?? []);
  const { values, type } = useStepDraft(stepName, Object.fromEntries(fields.map(({ key }) => [key, saved(key)])));
  const isLongEnough = fields.every(({ key, data }) => values[key]!.length >= (data.minLength ?? 0));

  function submit() {
    Tracker.onboarding.submit(stepName, { name: values.pointOfSales, address: values.posAddress });
    closeKeyboard();
    dispatch(meProfile.actions.requestUpdateProfile(values, REQUEST));
  }
  return (
    <StepPage datas={datas} metas={metas} canContinue={isLongEnough} onContinue={submit}>
      {fields.map((field) => (
        <InfoField
          key={field.key}
          field={field}
          enabled={!metas.disabled && !field.disabled}
          value={values[field.key]!}
          onChange={type(field.key)}
        />
      ))}
    </StepPage>
  );
}

type InfoFieldProps = { field: OnboardingInfoField; enabled: boolean; value: string; onChange: (text: string) => void };

function InfoField({ field, ...input }: InfoFieldProps) {
  const t = useLocalize();
  const {
    label,
    placeholder = '',
    textContentType = 'none',
    keyboardType = 'default',
    numberType,
    numberFormat,
  } = field.data;
  const common = { ...input, name: label, label, textContentType, keyboardType };
  if (!field.key.includes('phoneNumber')) return <InputField {...common} placeHolder={placeholder} />;
  return (
    <PhoneField
      {...common}
      regionField={field.prefix!}
      defaultRegion={placeholder}
      numberType={numberType}
      numberFormat={numberFormat}
      headerLabel={t('indicativeNumber')}
    />
  );
}
