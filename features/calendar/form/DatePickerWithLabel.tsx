import { useState } from 'react';
import { Text } from 'react-native';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useCloseOnBlur } from '@/common/components/hooks/useCloseOnBlur';
import { DateDialog } from '@/platform/views/DateDialog';
import { getIsDarkMode } from '@/platform/system/getIsDarkMode';
import { customFormattedDate } from '@/src/core/dates';
import { useLocalize } from '@/src/state/storeHooks';
import { eventFormStyles } from './EventForm.styles';

type Props = {
  label: string;
  date: number;
  /** The earliest date allowed. If the user picks an earlier one, the picker stays open for a correction. */
  minimumDate?: number;
  isAllDay: boolean;
  saveDate: (moment: number) => void;
};

const FORMAT = 'dddd D MMM YYYY [at] h:mm A';

/** A field that shows a date with its time, and opens a picker. With `isAllDay` the picker asks only for the day. */
export function DatePickerWithLabel({ label, date, minimumDate, isAllDay, saveDate }: Props) {
  const t = useLocalize();
  const isDark = getIsDarkMode();
  const [isOpen, setOpen] = useState(false);
  useCloseOnBlur(() => setOpen(false));
  const text = customFormattedDate(date, FORMAT, t('moment_locale'));
  function confirm(chosen: Date) {
    if (minimumDate !== undefined && chosen.getTime() < minimumDate) return;
    setOpen(false);
    saveDate(chosen.getTime());
  }
  const sheet = eventFormStyles.style;
  return (
    <>
      <Touchable accessibilityLabel={`${label}, ${text}`} onPress={() => setOpen(true)} style={sheet.row}>
        <Text style={sheet.label}>{label}</Text>
        <Text style={sheet.value}>{text}</Text>
      </Touchable>
      <DateDialog
        isOpen={isOpen}
        mode={isAllDay ? 'date' : 'datetime'}
        value={new Date(date)}
        earliest={minimumDate === undefined ? undefined : new Date(minimumDate)}
        minuteStep={5}
        isDark={isDark}
        labels={{ title: label, confirm: t('ok'), cancel: t('cancel') }}
        onConfirm={confirm}
        onCancel={() => setOpen(false)}
      />
    </>
  );
}
