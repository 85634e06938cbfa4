import { Text, View } from 'react-native';
import { useLocalize } from '@/src/state/storeHooks';
import { type EventDates as Dates, hasNoTime, timeOf } from '../data/eventDays';
import { dateAndTime } from '../data/eventTexts';
import { eventScreenStyles } from './EventScreen.styles';

export function EventDates({ event }: { event: Dates }) {
  const t = useLocalize();
  const time = timeOf(event);
  if (!time) return null;
  const { eventDateStart, eventDateEnd } = event;
  const hasTime = (date: string) => !time.isWholeDays && !hasNoTime(date);
  const start = dateAndTime(time.start, hasTime(eventDateStart!), t);
  const end = eventDateEnd ? dateAndTime(time.end, hasTime(eventDateEnd), t) : start;
  const rows = start === end ? [[t('Date'), start]] : [[t('moment_calendar_start_event'), start], [t('moment_calendar_end_event'), end]]; // prettier-ignore
  const sheet = eventScreenStyles.style;
  return (
    <View style={sheet.dates}>
      {rows.map(([label, text]) => (
        <View key={label} style={sheet.dateRow}>
          <Text maxFontSizeMultiplier={1.3} style={sheet.dateLabel}>
            {label}
          </Text>
          <Text style={sheet.date}>{text}</Text>
        </View>
      ))}
    </View>
  );
}
