import { useEffect, useState } from 'react';
import { onAppState } from '@/platform/system/appState';
import { clearDayCaches } from './data/dayIndex';

/** A number that changes with the device's time zone: the timestamp of local midnight on 1 January 2000. */
const readZone = () => new Date(2000, 0).getTime();

/** Returns a value that changes with the device's time zone. Checked whenever the app returns to the foreground. */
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
