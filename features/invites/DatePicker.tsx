import { useState } from 'react';
import { View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { InputField } from '@/common/components/fields/InputField';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useCloseOnBlur } from '@/common/components/hooks/useCloseOnBlur';
import { DateDialog } from '@/platform/views/DateDialog';
import { getIsDarkMode } from '@/platform/system/getIsDarkMode';
import { customFormattedDate } from '@/src/core/dates';
import { useLocalize } from '@/src/state/storeHooks';
import { invitesStyles } from './invites.styles';

type Props = {
  value: Date | null;
  label: string;
  placeholder?: string;
  minimumDate: Date;
  lang: string;
  onChange: (date: Date | null) => void;
};

/** A date field that opens the system's date picker. `placeholder` also labels the button that clears the date. */
export function DatePicker({ value, label, placeholder, minimumDate, lang, onChange }: Props) {
  const t = useLocalize();
  const isDark = getIsDarkMode();
  const [isOpen, setOpen] = useState(false);
  useCloseOnBlur(() => setOpen(false));
  const text = value ? customFormattedDate(value.getTime(), 'LL', lang) : '';
  const sheet = invitesStyles.style;
  function confirm(date: Date) {
    if (date < minimumDate) return;
    setOpen(false);
    onChange(date);
  }
  return (
    <View>
      <Touchable accessibilityLabel={`${label}, ${text || placeholder}`} onPress={() => setOpen(true)}>
        <View aria-hidden pointerEvents="none">
          <InputField
            name="datepicker"
            label={label}
            placeHolder={placeholder}
            value={text}
            readOnly
            focusable={false}
          />
        </View>
      </Touchable>
      {value && (
        <Touchable accessibilityLabel={placeholder} onPress={() => onChange(null)} style={sheet.noDate}>
          <Icon icon="close-circled" size={20} style={sheet.noDateGlyph} />
        </Touchable>
      )}
      <DateDialog
        isOpen={isOpen}
        mode="date"
        value={value ?? minimumDate}
        earliest={minimumDate}
        isDark={isDark}
        labels={{ title: label, confirm: t('ok'), cancel: t('cancel') }}
        onConfirm={confirm}
        onCancel={() => setOpen(false)}
      />
    </View>
  );
}
