import { ComboBox } from '@/common/components/fields/ComboBox';
import { ICON_NAMES } from '@/common/components/icons/Icon';
import type { SettingsFieldProps } from '@/features/profile/settings/settings';
import { useSelect } from '@/src/state/storeHooks';
import * as translation from '@/src/state/translation';

/** The language picker, with each language under its own name. The app language changes after saving. */
export default function LanguageSelectorTemplate({ t, value, handleValue, field }: SettingsFieldProps) {
  const languages = useSelect(translation.selectors.availableLanguages);
  const current = useSelect(translation.selectors.lang);
  if (field.requestChange !== 'lang') return null;
  return (
    <ComboBox
      label={field.label}
      data={languages}
      value={String(value || current)}
      labelExtractor={(code) => t(code)}
      icon={ICON_NAMES.DOWN_OPEN}
      disabled={field.disabled}
      onChange={(code) => handleValue(code, field)}
    />
  );
}
