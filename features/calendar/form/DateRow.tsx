import { useState } from 'react';
import { Text } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { Touchable } from '@/common/components/Touchable';
import { DateDialog } from '@/platform/DateDialog';
import { getIsDarkMode } from '@/platform/getIsDarkMode';
import { dayAndTime } from '../data/eventTexts';
import { eventFormStyles } from './EventForm.styles';

type Props = {
  label: string;
  value: number;
  /** An earlier choice is not taken, and can be put right. */
  earliest?: number;
  isAllDay: boolean;
  onChange: (moment: number) => void;
};

/** A date to choose, with its time unless it takes the whole day. */
export function DateRow({ label, value, earliest, isAllDay, onChange }: Props) {
  const t = useLocalize();
  const isDark = getIsDarkMode();
  const [isOpen, setOpen] = useState(false);
  const text = dayAndTime(value, !isAllDay, t);
  function confirm(date: Date) {
    if (earliest !== undefined && date.getTime() < earliest) return;
    setOpen(false);
    onChange(date.getTime());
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
        value={new Date(value)}
        earliest={earliest === undefined ? undefined : new Date(earliest)}
        minuteStep={5}
        isDark={isDark}
        labels={{ title: label, confirm: t('ok'), cancel: t('cancel') }}
        onConfirm={confirm}
        onCancel={() => setOpen(false)}
      />
    </>
  );
}
