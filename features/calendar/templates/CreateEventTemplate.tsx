import { useLayoutEffect, useState } from 'react';
import { Page } from '@/common/components/page/Page';
import { now } from '@/src/core/dates';
import { useSelect } from '@/src/state/storeHooks';
import { type Day, toDateOnly } from '../data/eventDays';
import { selectors } from '../data/objectCore';
import type { FlowParams, Step } from '../data/objectSteps';
import { EventForm, type EventFormSlots } from '../form/EventForm';
import type { ObjectCoreStepProps } from '../pages/ObjectCorePagesScreen';
import { useTimeZone } from '../useTimeZone';

type Props = Pick<FlowParams, 'ocId' | 'filterName' | 'additionnalParams'> &
  Pick<Step, 'routes'> &
  Partial<Pick<ObjectCoreStepProps, 'navigation' | 'goNext'>> & { slots?: EventFormSlots };

/** The day as a date without a time, which stays the same when the user travels. */
function useDateOnly(day: Day): string {
  const [last, setLast] = useState({ day, date: toDateOnly(day) });
  if (last.day !== day) setLast({ day, date: toDateOnly(day) });
  return last.date;
}

/** The event form, for creating a new event or editing a published one. */
export default function CreateEventTemplate(props: Props) {
  const { ocId, filterName, additionnalParams, slots, routes, navigation, goNext } = props;
  const event = useSelect(selectors.object, ocId);
  const [openedAt] = useState(now);
  const defaultDate = useDateOnly(additionnalParams?.date ?? openedAt);
  const zone = useTimeZone();
  // The form has its own header. The server may open it on a page that has one, too.
  useLayoutEffect(() => navigation?.setOptions({ headerShown: false }), [navigation]);
  return event ? (
    <EventForm
      key={zone}
      event={event}
      defaultDate={defaultDate}
      filterName={filterName}
      slots={slots}
      onPublished={routes?.published === undefined ? undefined : () => goNext?.('published')}
    />
  ) : (
    <Page />
  );
}
