import { useState } from 'react';
import { useSelect } from '@/common/components/connected';
import { now } from '@/src/core/dates';
import { selectors } from '../data/dayIndex';
import { dayOf } from '../data/eventDays';
import { EventForm } from '../form/EventForm';
import type { StepProps } from '../pages/ObjectCorePagesScreen';

/** The step on which a new event is filled in and published. */
export default function CreateEventTemplate({ ocId, additionnalParams }: StepProps) {
  const event = useSelect(selectors.object, ocId);
  const [today] = useState(() => dayOf(now()));
  return event ? <EventForm event={event} defaultDay={additionnalParams?.date ?? today} /> : null;
}
