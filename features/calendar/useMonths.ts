import { useEffect, useEffectEvent, useRef } from 'react';
import { createSelector } from 'reselect';
import { useSelect, useSend } from '@/common/components/connected';
import { useIsInFront } from '@/common/components/useIsInFront';
import type { NotificationsState } from '@/features/notifications/data/notifications';
import { onAppState } from '@/platform/appState';
import { now } from '@/src/core/dates';
import { type Day, lastMomentOf, monthAfter, monthOf } from './data/eventDays';
import { actions } from './data/objectCore';

export const MONTHS = 'calendarEvent';

/** The newest notification that is about an event. */
const newestAboutEvent = createSelector([(state: { notifications: NotificationsState }) => state.notifications.byIds], (byIds) =>
  Math.max(0, ...Object.values(byIds).flatMap(({ id, coreObjects }) => (coreObjects?.some(({ notion }) => notion === 'Event') ? id : []))),
);

/**
 * Asks for the events of each month that comes on screen, once; for all of them anew when the filter has changed, the user
 * returns, or is told of an event.
 */
export function useMonths() {
  const send = useSend();
  const asked = useRef(new Set<Day>());
  const shown = useRef<readonly [first: Day, last: Day]>(undefined);

  function showMonths(first: Day, last: Day) {
    shown.current = [first, last];
    for (let month = first; month <= last; month = monthAfter(month)) {
      if (asked.current.has(month)) continue;
      asked.current.add(month);
      const [after, before] = [month, lastMomentOf(monthAfter(month) - 1)].map((moment) => new Date(moment).toISOString());
      send(actions.mergeMore(MONTHS, { dateStart: { before }, dateEnd: { after } }));
    }
  }
  function reload() {
    asked.current.clear();
    if (shown.current) showMonths(...shown.current);
  }

  const begin = useEffectEvent(() => {
    send(actions.createFilter('Event', MONTHS, { sort: 'eventDateStart' }));
    const month = monthOf(now());
    shown.current = [month, monthAfter(month)];
  });
  useEffect(() => begin(), []);

  const isInFront = useIsInFront();
  const lastTold = useSelect(newestAboutEvent);
  const renew = useEffectEvent(reload);
  useEffect(() => {
    if (!isInFront) return undefined;
    renew();
    return onAppState((state) => state === 'active' && renew());
  }, [isInFront, lastTold]);
  return { showMonths, reload };
}
