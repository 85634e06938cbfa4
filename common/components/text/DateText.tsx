import { useEffect, useEffectEvent, useState } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { calendar, type DateFormat, type DateValue } from '@/src/core/dates';
import { withCapital } from '@/src/core/objects';
import { useLocalize } from '@/src/state/storeHooks';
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
  /** Updates the text periodically while mounted. */
  reactive?: boolean;
  reactiveIntervalTimingInMinutes?: number;
};

/** A relative date, such as "5 minutes ago". */
export function DateText(props: Props) {
  'use no memo'; // A memoised component would not update a text such as "5 minutes ago".
  const {
    value,
    formatType = 'date',
    size = 'small',
    style,
    prefix = '',
    suffix = '',
    dayOnly = false,
    reactive = false,
  } = props;
  const t = useLocalize();
  const date = calendar(value, t, formatType, dayOnly);
  // A date shown without a time is capitalised, because some languages write weekday names in lower case.
  const text = dayOnly ? withCapital(date) : date;

  const [, rerender] = useState(0);
  const refresh = useEffectEvent(() => {
    if (calendar(value, t, formatType, dayOnly) !== date) rerender((count) => count + 1);
  });
  const [period] = useState(reactive ? (props.reactiveIntervalTimingInMinutes ?? 0.2) * 60_000 : undefined);
  useEffect(() => {
    if (period === undefined) return undefined;
    const timer = setInterval(() => refresh(), period);
    return () => clearInterval(timer);
  }, [period]);

  return <Text style={[dateTextStyles.style[size], style]}>{`${prefix} ${text} ${suffix}`}</Text>;
}
