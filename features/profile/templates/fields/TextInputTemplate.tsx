import { InputField } from '@/common/components/fields/InputField';
import type { SettingsFieldProps } from '@/features/profile/settings/settings';

/** A text input for a profile field. */
export default function TextInputTemplate({ value, handleValue, field }: SettingsFieldProps) {
  const { requestChange, label, placeholder, multiline, disabled } = field;
  return (
    <InputField
      name={requestChange ?? label ?? ''}
      label={label}
      placeHolder={placeholder}
      value={String(value ?? '')}
      multiline={multiline}
      enabled={!disabled}
      onChange={(text) => handleValue(text, field)}
    />
  );
}
