import { useEffect, useState } from 'react';
import { onAppState } from '@/platform/system/appState';
import { clearDayCaches } from './data/dayIndex';

/** Identifies the device's time zone: the same local date has a different timestamp in each zone. */
const readZone = () => new Date(2000, 0).getTime();

/** Returns a number that changes when the user travels to another time zone. Use it as a React `key`. */
export function useTimeZone(): number {
  const [zone, setZone] = useState(readZone);
  useEffect(
    () =>
      onAppState((state) => {
        if (state !== 'active' || readZone() === zone) return;
        clearDayCaches();
        setZone(readZone());
      }),
    [zone],
  );
  return zone;
}
