import { useLayoutEffect, useState } from 'react';
import { Page } from '@/common/components/page/Page';
import { now } from '@/src/core/dates';
import { useSelect } from '@/src/state/storeHooks';
import { dayOf } from '../data/eventDays';
import { selectors } from '../data/objectCore';
import type { FlowParams, Step } from '../data/objectSteps';
import { EventForm, type EventFormSlots } from '../form/EventForm';
import type { ObjectCoreStepProps } from '../pages/ObjectCorePagesScreen';

type Props = Pick<FlowParams, 'ocId' | 'filterName' | 'additionnalParams'> &
  Pick<Step, 'routes'> &
  Partial<Pick<ObjectCoreStepProps, 'navigation' | 'goNext'>> & { slots?: EventFormSlots };

/** The event form, for creating a new event or editing a published one. */
export default function CreateEventTemplate(props: Props) {
  const { ocId, filterName, additionnalParams, slots, routes, navigation, goNext } = props;
  const event = useSelect(selectors.object, ocId);
  const [today] = useState(() => dayOf(now()));
  // The form has its own header. The server may open it on a page that has one, too.
  useLayoutEffect(() => navigation?.setOptions({ headerShown: false }), [navigation]);
  return event ? (
    <EventForm
      event={event}
      defaultDay={additionnalParams?.date ?? today}
      filterName={filterName}
      slots={slots}
      onPublished={routes?.published === undefined ? undefined : () => goNext?.('published')}
    />
  ) : (
    <Page />
  );
}
