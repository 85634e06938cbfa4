import { useEffect, useState } from 'react';
import { onAppState } from '@/platform/system/appState';
import { forgetDays } from './data/dayIndex';

/** The first moment of a certain day is another one in each zone. */
const readZone = () => new Date(2000, 0).getTime();

/** Tells time zones apart: the user may have flown since they last looked. */
export function useTimeZone(): number {
  const [zone, setZone] = useState(readZone);
  useEffect(
    () =>
      onAppState((state) => {
        if (state !== 'active' || readZone() === zone) return;
        forgetDays();
        setZone(readZone());
      }),
    [zone],
  );
  return zone;
}
