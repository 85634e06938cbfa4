import { createSelector, weakMapMemoize } from 'reselect';
import type { CalendarEvent } from './calendarEvent';
import { type Day, dayAfter, monthAfter, monthOf, timeOf } from './eventDays';
import { type ObjectCoreState, selectors as objectCore } from './objectCore';

/** A day's dot: solid if an event starts or ends that day, faded if events only continue through it. */
export type DayMark = 'solid' | 'faded';
export type DayEvents = { readonly eventIds: readonly string[]; readonly mark: DayMark };

type Records = Readonly<Record<string, CalendarEvent | undefined>>;

/** An event's parsed start and end, memoised per event object. */
const timeOfRecord = weakMapMemoize(timeOf);
const NONE: readonly string[] = [];
const MAX_UPCOMING = 10;

/** Returns a function that looks up a day's events. Each month is indexed when it is first needed. */
export function indexDays(ids: readonly string[], records: Records): (day: Day) => DayEvents | undefined {
  const timed = ids.flatMap((eventId) => {
    const record = records[eventId];
    const time = record && timeOfRecord(record);
    return time ? [{ eventId, time }] : [];
  });

  function indexMonth(month: Day) {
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

  const months = new Map<Day, ReturnType<typeof indexMonth>>();
  return (day) => {
    const month = monthOf(day);
    const days = months.get(month) ?? indexMonth(month);
    months.set(month, days);
    return days.get(day);
  };
}

type Root = { objectCore: ObjectCoreState };

const records = objectCore.objects;
const idsIn = (filterName: string) => (state: Root) => objectCore.filterResult(state, filterName);

/** The lookup from a day to its events. Shared by the whole calendar, and rebuilt only when the events change. */
const eventsOn = createSelector([idsIn('calendarEvent'), records], indexDays);

/** Clears the memoised results of which events fall on which day. Call after the device's time zone changes. */
export function clearDayCaches() {
  timeOfRecord.clearCache();
  eventsOn.clearCache();
  eventsOn.memoizedResultFunc.clearCache();
}

const orderOf = (event: CalendarEvent) => event.typeData?.order ?? 0;
const startOf = (event: CalendarEvent) => timeOfRecord(event)?.start ?? 0;

export const selectors = {
  /** Selects the function that looks up a day's events. Returns a new function when the events change. */
  eventsOn,
  /** The ids of a day's events, sorted by the priority of their event type, then by start time. */
  eventIdsByOrder: createSelector(
    [(state: Root, day: Day) => eventsOn(state)(day)?.eventIds ?? NONE, records],
    (ids, held) =>
      ids
        .flatMap((id) => held[id] ?? [])
        .sort((one, other) => orderOf(other) - orderOf(one) || startOf(one) - startOf(other))
        .map(({ ocId }) => ocId),
  ),
  /** Up to ten events from today on, including events that were loaded for the month grid. */
  upcoming: createSelector(
    [idsIn('eventsPreview'), idsIn('calendarEvent'), records, (_state: Root, today: Day) => today],
    (ids, others, held, today) =>
      [...new Set([...ids, ...others])]
        .flatMap((id) => held[id] ?? [])
        .filter((event) => (timeOfRecord(event)?.firstDay ?? 0) >= today)
        .sort((one, other) => startOf(one) - startOf(other))
        .slice(0, MAX_UPCOMING),
  ),
};
