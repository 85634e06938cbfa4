import { InputField } from '@/common/components/fields/InputField';
import type { SettingsFieldProps } from '@/features/profile/settings/settings';
import { typeBirthday } from './typeBirthday';

/** An input for a birthday's day and month, such as "24/12". */
export default function BirthdayTemplate({ value, handleValue, field }: SettingsFieldProps) {
  const birthday = String(value ?? '');
  return (
    <InputField
      name={field.requestChange ?? 'birthday'}
      label={field.label}
      placeHolder={field.placeholder}
      value={birthday}
      inputMode="numeric"
      maxLength={5}
      enabled={!field.disabled}
      onChange={(text) => handleValue(typeBirthday(text, birthday), field)}
    />
  );
}
