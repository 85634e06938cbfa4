import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelect, useSend } from '@/common/components/connected';
import { useIsInFront } from '@/common/components/useIsInFront';
import { onAppState } from '@/platform/appState';
import { now } from '@/src/core/dates';
import * as network from '@/src/state/network';
import { type Day, lastMomentOf, monthAfter, monthOf } from './data/eventDays';
import { actions } from './data/objectCore';

export const MONTHS = 'calendarEvent';

/**
 * Asks for the events of each month that comes on screen, once; for all of them anew when the filter has changed, and when
 * the user or the network returns. What changes in between comes by itself.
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
  const isConnected = useSelect(network.selectors.isConnected);
  const renew = useEffectEvent(reload);
  useEffect(() => {
    if (!isInFront) return undefined;
    renew();
    return onAppState((state) => state === 'active' && renew());
  }, [isInFront, isConnected]);
  return { showMonths, reload };
}
