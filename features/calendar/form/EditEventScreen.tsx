import { useEffect } from 'react';
import { Page } from '@/common/components/page/Page';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from '../data/objectCore';
import { loadRequest } from '../data/ObjectCoreSagas';
import CreateEventTemplate from '../templates/CreateEventTemplate';
import type { EventFormSlots } from './EventForm';

type Params = { ocId: string; /** The list that the event was opened from. */ filterName?: string };

/** The screen for editing a published event. */
export default function EditEventScreen({ route, slots }: ScreenProps<Params> & { slots?: EventFormSlots }) {
  const dispatch = useAppDispatch();
  const ocId = String(route.params?.ocId ?? '');
  const event = useSelect(selectors.object, ocId);
  const state = useSelect(app.selectors.listState, loadRequest(ocId), true);
  const load = () => dispatch(actions.requestLoadSingleObjectCore('Event', ocId));
  useEffect(() => dispatch(actions.requestLoadSingleObjectCore('Event', ocId)), [dispatch, ocId]);
  return event ? (
    <CreateEventTemplate ocId={ocId} filterName={route.params?.filterName} slots={slots} />
  ) : (
    <Page state={state === 'complete' ? 'failed' : state} onRetry={load} />
  );
}
