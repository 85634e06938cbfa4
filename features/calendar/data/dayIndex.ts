import { createSelector, weakMapMemoize } from 'reselect';
import type { CalendarEvent } from './calendarEvent';
import { type Day, dayAfter, monthAfter, monthOf, timeOf } from './eventDays';
import { type ObjectCoreState, selectors as objectCore } from './objectCore';

/** 'solid' where an event begins or ends, 'faded' where one only goes on. */
export type DayMark = 'solid' | 'faded';
export type DayEvents = { readonly eventIds: readonly string[]; readonly mark: DayMark };

type Records = Readonly<Record<string, CalendarEvent | undefined>>;

/** Once for each event as it was received. */
const timeOfRecord = weakMapMemoize(timeOf);
const NONE: readonly string[] = [];
const MOST_UPCOMING = 10;

/**
 * Tells what is on a day. A month is worked out when it is first asked about, so neither a list of thousands nor an event
 * that somebody lets end in 2206 costs anything beyond the months on screen.
 */
export function indexDays(ids: readonly string[], records: Records): (day: Day) => DayEvents | undefined {
  const timed = ids.flatMap((eventId) => {
    const record = records[eventId];
    const time = record && timeOfRecord(record);
    return time ? [{ eventId, time }] : [];
  });

  function workOut(month: Day) {
    const days = new Map<Day, { eventIds: string[]; mark: DayMark }>();
    const end = monthAfter(month);
    for (const { eventId, time } of timed) {
      if (time.lastDay < month || time.firstDay >= end) continue;
      const last = Math.min(time.lastDay, end - 1);
      for (let day = Math.max(time.firstDay, month); day <= last; day = dayAfter(day)) {
        const isEdge = day === time.firstDay || day === time.lastDay;
        const events = days.get(day) ?? { eventIds: [], mark: 'faded' };
        events.eventIds.push(eventId);
        if (isEdge) events.mark = 'solid';
        days.set(day, events);
      }
    }
    return days;
  }

  const months = new Map<Day, ReturnType<typeof workOut>>();
  return (day) => {
    const month = monthOf(day);
    const days = months.get(month) ?? workOut(month);
    months.set(month, days);
    return days.get(day);
  };
}

type Root = { objectCore: ObjectCoreState };

const records = (state: Root) => state.objectCore.fullById as Records;
const idsIn = (filterName: string) => (state: Root) => objectCore.filterResult(state, filterName);

/** One index for the whole calendar; it is made anew only when its events change. */
const eventsOn = createSelector([idsIn('calendarEvent'), records], indexDays);

/** After a journey to another time zone, events may stand on other days. */
export function forgetDays() {
  timeOfRecord.clearCache();
  eventsOn.clearCache();
  eventsOn.memoizedResultFunc.clearCache();
}

const orderOf = (event: CalendarEvent) => event.typeData?.order ?? 0;
const startOf = (event: CalendarEvent) => timeOfRecord(event)?.start ?? 0;

export const selectors = {
  object: (state: Root, ocId: string) => records(state)[ocId],
  /** Tells what is on a day; another function once events have changed. */
  eventsOn,
  /** The most important type first; within a type the earliest. */
  eventIdsByOrder: createSelector(
    [(state: Root, day: Day) => eventsOn(state)(day)?.eventIds ?? NONE, records],
    (ids, held) =>
      ids
        .flatMap((id) => held[id] ?? [])
        .sort((one, other) => orderOf(other) - orderOf(one) || startOf(one) - startOf(other))
        .map(({ ocId }) => ocId),
  ),
  /** The next ones from today on, as far as any list has them. */
  upcoming: createSelector(
    [idsIn('eventsPreview'), idsIn('calendarEvent'), records, (_state: Root, today: Day) => today],
    (ids, others, held, today) =>
      [...new Set([...ids, ...others])]
        .flatMap((id) => held[id] ?? [])
        .filter((event) => (timeOfRecord(event)?.firstDay ?? 0) >= today)
        .sort((one, other) => startOf(one) - startOf(other))
        .slice(0, MOST_UPCOMING),
  ),
};
