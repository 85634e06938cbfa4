import { useEffect, useState } from 'react';
import { onAppState } from '@/platform/system/appState';
import { clearDayCaches } from './data/dayIndex';

/** A number that changes with the device's time zone: the timestamp of local midnight on 1 January 2000. */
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
