import { readDates, setAllDay, setStart, writeDates } from './eventFormDates';

const at = (day: number, hours = 0, minutes = 0) => new Date(2027, 0, day, hours, minutes).getTime();

test('an event without dates defaults to 00:00–23:59 of its day, and an all-day event is saved without times', () => {
  const wholeDay = { start: at(12), end: at(12, 23, 59) };
  expect(readDates({}, at(12))).toEqual({ ...wholeDay, isAllDay: false });
  const eventDateStart = new Date(at(12, 9)).toISOString();
  expect(readDates({ eventDateStart }, at(1))).toEqual({ start: at(12, 9), end: at(12, 23, 59), isAllDay: false });

  const { dateStart, dateEnd } = writeDates(
    setAllDay({ start: at(12, 10, 15), end: at(12, 18, 40), isAllDay: false }, true),
  );
  expect([dateStart, dateEnd]).toEqual(['2027-01-12T00:00:00Z', '2027-01-12T00:00:00Z']);
  const reopened = readDates({ eventDateStart: dateStart, eventDateEnd: dateEnd }, at(1));
  expect(reopened).toEqual({ ...wholeDay, isAllDay: true });
  expect(setAllDay(reopened, false)).toEqual({ ...wholeDay, isAllDay: false });
});

test.each([
  [false, at(14, 9), at(14, 9)],
  [true, at(14), at(14, 23, 59)],
  [false, at(12, 9), at(12, 23, 59)],
])("moving an event's start never leaves the event ending before it starts (all-day: %p)", (isAllDay, start, end) => {
  expect(setStart({ start: at(12), end: at(12, 23, 59), isAllDay }, start)).toEqual({ start, end, isAllDay });
});
