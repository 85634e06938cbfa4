import { useEffect, useEffectEvent, useState } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { calendar, type DateFormat, type DateValue } from '@/src/core/dates';
import { withCapital } from '@/src/core/objects';
import { useLocalize } from '../connected';
import { dateTextStyles } from './DateText.styles';

type Props = {
  value: DateValue;
  /** How dates older than two months are written. */
  formatType?: DateFormat;
  size?: 'small' | 'medium' | 'big';
  style?: StyleProp<TextStyle>;
  prefix?: string;
  suffix?: string;
  dayOnly?: boolean;
  /** Keeps the text true while it is on screen. */
  reactive?: boolean;
  reactiveIntervalTimingInMinutes?: number;
};

/** How long ago something was, such as "5 minutes ago". */
export function DateText(props: Props) {
  'use no memo'; // What it says depends on the moment at which it is drawn.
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
  // A day stands alone, as a heading does; some languages write its name small inside a sentence.
  const text = dayOnly ? withCapital(date) : date;

  const [, redraw] = useState(0);
  const refresh = useEffectEvent(() => {
    if (calendar(value, t, formatType, dayOnly) !== date) redraw((count) => count + 1);
  });
  const [period] = useState(reactive ? (props.reactiveIntervalTimingInMinutes ?? 0.2) * 60_000 : undefined);
  useEffect(() => {
    if (period === undefined) return undefined;
    const timer = setInterval(() => refresh(), period);
    return () => clearInterval(timer);
  }, [period]);

  return <Text style={[dateTextStyles.style[size], style]}>{`${prefix} ${text} ${suffix}`}</Text>;
}
