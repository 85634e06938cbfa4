import { useClock } from '@/common/components/hooks/useClock';
import { clearDayCaches } from './data/dayIndex';
import { readZone } from './data/eventDays';

let lastZone = readZone();

/** Returns the device's time zone. Drops the events' memoised days if the user has travelled to another one. */
function updateZone(): string {
  const zone = readZone();
  if (zone !== lastZone) clearDayCaches();
  lastZone = zone;
  return zone;
}

/** Returns a text that changes when the user travels to another time zone. Use it as a React `key`. */
export const useTimeZone = () => useClock(updateZone);
