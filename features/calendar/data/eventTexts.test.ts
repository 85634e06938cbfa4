import { translate } from '@/src/core/translate';
import { dateLines, invitationMail } from './eventTexts';

const texts = {
  moment_calendar_else_format_date: 'MMM D, YYYY',
  moment_locale: 'en',
  invite_journalist_subject: '${NAME_EVENT}, ${DATE}',
  invite_journalist_body: 'Join us & see',
  moment_calendar_day_month_year: 'dddd D',
  moment_calendar_time: 'HH:mm',
  at: 'at',
  on: 'on',
  from: 'from',
  to: 'To',
};
const mail = (address: string, title: string, days: number) => {
  const start = new Date(2026, 2, 10, 19).getTime();
  return new URL(
    invitationMail(address, { title, start, end: new Date(2026, 2, 10 + days, 22).getTime() }, (key) =>
      translate(texts, key),
    ),
  );
};

test("an invitation email contains the event's title and dates, and a crafted address cannot add recipients", () => {
  const evening = mail('ana@example.com', 'Red & "$&" #1', 0);
  expect(evening.pathname).toBe('ana@example.com');
  expect(Object.fromEntries(evening.searchParams)).toEqual({
    subject: 'Red & "$&" #1, on Mar 10, 2026',
    body: 'Join us & see',
  });
  expect(mail('', 'Window', 2).searchParams.get('subject')).toBe('Window, from Mar 10, 2026 to Mar 12, 2026');

  const tricked = mail('ana@example.com?cc=all@example.com&body=no', 'Window', 0);
  expect([...tricked.searchParams.keys()]).toEqual(['subject', 'body']);
});

test.each([
  [17, ['Saturday 14', '09:00 to 17:00']],
  [9, ['Saturday 14', '09:00']],
])(
  'a one-day event shows a start and an end time, or a single time if both are equal: from 9:00 to %d:00',
  (endHour, lines) => {
    const [eventDateStart, eventDateEnd] = [9, endHour].map((hour) => new Date(2026, 2, 14, hour).toISOString());
    expect(dateLines({ eventDateStart, eventDateEnd }, (key) => translate(texts, key), true)).toEqual(lines);
  },
);
