import { type StyleProp, Text, type TextStyle } from 'react-native';
import { calendar, type DateFormat, type DateValue } from '@/src/core/dates';
import { withCapital } from '@/src/core/objects';
import { useLocalize } from '@/src/state/storeHooks';
import { useClock } from '../hooks/useClock';
import { dateTextStyles } from './DateText.styles';

type Props = {
  value: DateValue;
  /** The format for dates older than two months. */
  formatType?: DateFormat;
  size?: 'small' | 'medium' | 'big';
  style?: StyleProp<TextStyle>;
  prefix?: string;
  suffix?: string;
  dayOnly?: boolean;
};

/** A relative date, such as "5 minutes ago". It stays up to date while it is shown. */
export function DateText({
  value,
  formatType = 'date',
  size = 'small',
  style,
  prefix = '',
  suffix = '',
  dayOnly = false,
}: Props) {
  const t = useLocalize();
  const date = useClock(() => calendar(value, t, formatType, dayOnly));
  // A date shown without a time is capitalised, because some languages write weekday names in lower case.
  const text = dayOnly ? withCapital(date) : date;
  return <Text style={[dateTextStyles.style[size], style]}>{`${prefix} ${text} ${suffix}`}</Text>;
}
