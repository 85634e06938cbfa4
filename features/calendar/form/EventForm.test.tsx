import { act, render } from '@testing-library/react-native';
import { BackHandler } from 'react-native';
import { askUser } from '@/platform/system/alert';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import * as app from '@/src/state/app';
import * as navigation from '@/src/state/navigation';
import { eventForm } from '../data/eventChanges';
import { actions, selectors } from '../data/objectCore';
import { saveRequest } from '../data/ObjectCoreSagas';
import { EventForm } from './EventForm';

jest.mock('@/platform/system/alert', () => ({ askUser: jest.fn() }));

test('if the save ends while the form asks about unsaved changes, the form closes after the answer', async () => {
  const { store, payloadsOf, wrapper } = createRecordingStore();
  store.dispatch(actions.updateObjects([{ ocId: '5', notion: 'Event', status: 'ACTIVE', title: 'Brows' }]));
  store.dispatch(eventForm.write('5', { title: { data: 'Brows!' } }));
  const onBack = jest.spyOn(BackHandler, 'addEventListener');
  const { promise, resolve } = Promise.withResolvers<string>();
  jest.mocked(askUser).mockReturnValue(promise);
  await render(<EventForm event={selectors.object(store.getState(), '5')!} defaultDate="" />, { wrapper });
  await act(async () => void onBack.mock.lastCall![1](null as never));
  await act(async () => {
    store.dispatch(app.actions.startRequest(saveRequest('5')));
    store.dispatch(app.actions.setRequestSuccess(saveRequest('5')));
  });
  expect(payloadsOf(navigation.actions.goBack)).toHaveLength(0);
  await act(async () => resolve('stay'));
  expect(payloadsOf(navigation.actions.goBack)).toHaveLength(1);
});
