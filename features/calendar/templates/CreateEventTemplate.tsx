import { useState } from 'react';
import { useSelect } from '@/common/components/connected';
import { now } from '@/src/core/dates';
import { selectors } from '../data/dayIndex';
import { dayOf } from '../data/eventDays';
import type { FlowParams } from '../data/objectSteps';
import { EventForm, type EventFormSlots } from '../form/EventForm';

type Props = Pick<FlowParams, 'ocId' | 'filterName' | 'additionnalParams'> & { slots?: EventFormSlots };

/** The event form, for creating a new event or editing a published one. */
export default function CreateEventTemplate({ ocId, filterName, additionnalParams, slots }: Props) {
  const event = useSelect(selectors.object, ocId);
  const [today] = useState(() => dayOf(now()));
  return event ? (
    <EventForm event={event} defaultDay={additionnalParams?.date ?? today} filterName={filterName} slots={slots} />
  ) : null;
}
