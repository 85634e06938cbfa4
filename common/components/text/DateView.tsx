import { type StyleProp, Text, type TextStyle } from 'react-native';
import { customFormattedDate, type DateValue, now } from '@/src/core/dates';
import { useDateLocale } from '@/src/state/useLang';
import { dateTextStyles } from './DateText.styles';

/** A short month and day, such as "Mar 01". Defaults to today. */
export function DateView({ date, style }: { date?: DateValue; style?: StyleProp<TextStyle> }) {
  'use no memo'; // A memoised component would still show today's date tomorrow.
  const locale = useDateLocale();
  return (
    <Text
      style={[dateTextStyles.style.small, style]}
    >{`  ${customFormattedDate(date ?? now(), 'MMM DD', locale)}`}</Text>
  );
}
