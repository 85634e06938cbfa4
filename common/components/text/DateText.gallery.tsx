import { now } from '@/src/core/dates';
import { DateText } from './DateText';
import { DateView } from './DateView';

const MINUTE = 60_000;
const ago = (minutes: number) => now() - minutes * MINUTE;

export const states = {
  Now: () => <DateText value={ago(0)} />,
  'Minutes ago': () => <DateText value={ago(5)} size="medium" />,
  'Hours ago': () => <DateText value={ago(200)} size="big" />,
  'Long ago': () => <DateText value={ago(60 * 24 * 100)} size="big" formatType="datetime" />,
  'The day alone': () => <DateText value={ago(60 * 24 * 3)} size="big" dayOnly />,
  'The day alone, long ago': () => <DateText value={ago(60 * 24 * 500)} size="big" dayOnly />,
  'With words around it': () => <DateText value={ago(3)} prefix="Seen" suffix="by Ada" />,
  'A badge': () => <DateView />,
};
