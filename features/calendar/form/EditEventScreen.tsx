import { useEffect } from 'react';
import { useSelect, useSend } from '@/common/components/connected';
import { Page } from '@/common/components/Page';
import { now } from '@/src/core/dates';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as app from '@/src/state/app';
import { selectors } from '../data/dayIndex';
import { dayOf } from '../data/eventDays';
import { actions } from '../data/objectCore';
import { loadRequest } from '../data/ObjectCoreSagas';
import { EventForm, type EventFormSlots } from './EventForm';
import { InviteByMail } from './InviteByMail';

type Params = { ocId: string; /** The list that the event was opened from. */ filterName?: string };
const SLOTS: EventFormSlots = { footer: InviteByMail };

/** Changes an event that is out already. */
export default function EditEventScreen({ route, slots = SLOTS }: ScreenProps<Params> & { slots?: EventFormSlots }) {
  const send = useSend();
  const ocId = String(route.params?.ocId ?? '');
  const event = useSelect(selectors.object, ocId);
  const state = useSelect(app.selectors.listState, loadRequest(ocId), true);
  const load = () => send(actions.requestLoadSingleObjectCore('Event', ocId));
  useEffect(() => send(actions.requestLoadSingleObjectCore('Event', ocId)), [send, ocId]);
  return event ? (
    <EventForm event={event} defaultDay={dayOf(now())} filterName={route.params?.filterName} slots={slots} />
  ) : (
    <Page state={state === 'complete' ? 'failed' : state} onRetry={load} />
  );
}
