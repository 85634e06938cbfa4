import { useLocalize } from '@/src/state/storeHooks';
import { DatePickerWithLabel } from './DatePickerWithLabel';
import { type Dates, setStart } from './eventFormDates';

/** The event form's start and end date fields. */
export function CreateEventDatePickers({ dates, onChange }: { dates: Dates; onChange: (dates: Dates) => void }) {
  const t = useLocalize();
  const { start, end, isAllDay } = dates;
  return (
    <>
      <DatePickerWithLabel
        label={t('moment_calendar_start_event')}
        date={start}
        isAllDay={isAllDay}
        saveDate={(date) => onChange(setStart(dates, date))}
      />
      <DatePickerWithLabel
        label={t('moment_calendar_end_event')}
        date={end}
        minimumDate={start}
        isAllDay={isAllDay}
        saveDate={(date) => onChange({ ...dates, end: date })}
      />
    </>
  );
}
