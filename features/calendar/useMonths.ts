import { useEffect, useEffectEvent, useRef } from 'react';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import type { FilterParams } from '@/features/content/data/objectCore2';
import { onAppState } from '@/platform/system/appState';
import { now } from '@/src/core/dates';
import * as network from '@/src/state/network';
import { useSelect } from '@/src/state/storeHooks';
import { type Day, monthAfter, monthOf, periodStart } from './data/eventDays';

export const CALENDAR_FILTER = 'calendarEvent';

/** The query params for all events that overlap a month. */
export const paramsOfMonth = (month: Day) => ({
  dateStart: { before: new Date(monthAfter(month) - 1).toISOString() },
  dateEnd: { after: periodStart(month) },
});

/** Loads the visible months' events. Reloads them when the filter or network changes and when the user returns. */
export function useMonths(
  createFilter: (params: FilterParams) => void,
  mergeMore: (secondaryParams: FilterParams) => void,
) {
  const requested = useRef(new Set<Day>());
  const shown = useRef<readonly [first: Day, last: Day]>(undefined);

  function showMonths(first: Day, last: Day) {
    shown.current = [first, last];
    for (let month = first; month <= last; month = monthAfter(month)) {
      if (requested.current.has(month)) continue;
      requested.current.add(month);
      mergeMore(paramsOfMonth(month));
    }
  }
  function reload() {
    requested.current.clear();
    if (shown.current) showMonths(...shown.current);
  }

  const begin = useEffectEvent(() => {
    createFilter({ sort: 'eventDateStart' });
    const month = monthOf(now());
    shown.current = [month, monthAfter(month)];
  });
  useEffect(() => begin(), []);

  const isScreenFocused = useIsScreenFocused();
  const isConnected = useSelect(network.selectors.isConnected);
  const refresh = useEffectEvent(reload);
  useEffect(() => {
    if (!isScreenFocused) return undefined;
    refresh();
    return onAppState((state) => state === 'active' && refresh());
  }, [isScreenFocused, isConnected]);
  return { showMonths, reload };
}
