import { act, renderHook } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { useSelect } from '@/src/state/storeHooks';
import type { CalendarEvent } from '../data/calendarEvent';
import { eventForm } from '../data/eventChanges';
import { actions, selectors } from '../data/objectCore';
import { useEventForm } from './useEventForm';

const event = {
  ocId: '5',
  notion: 'Event',
  status: 'ACTIVE',
  title: 'Brows',
  eventDateStart: '2026-03-10T09:00:00.000Z',
  eventDateEnd: '2026-03-10T10:00:00.000Z',
};

test('saves only what was changed, because the other fields may have translations or be newer elsewhere', async () => {
  const { store, payloadsOf, wrapper } = createRecordingStore();
  store.dispatch(actions.updateObjects([event]));
  const held = selectors.object(store.getState(), '5') as CalendarEvent;
  const { result } = await renderHook(() => useEventForm(held, 0, () => {}), {
    wrapper,
  });
  await act(async () => result.current.setTitle('Brows!'));
  await act(async () => result.current.setTitle('Brows'));
  expect(result.current.isChanged).toBe(false);
  const end = Date.parse('2026-03-10T11:00:00Z');
  await act(async () => result.current.setDates({ ...result.current.fields.dates, end }));
  await act(async () => result.current.save());
  const [saved] = payloadsOf(actions.requestUpdateObjectCore).map(({ params }) => params);
  expect(saved).toEqual({
    date: { data: { dateStart: event.eventDateStart, dateEnd: '2026-03-10T11:00:00.000Z' }, from: expect.any(String) },
    status: { data: 'ACTIVE' },
  });
});

test('text typed before the event was changed elsewhere does not come back, but other fields do', async () => {
  const { store, wrapper } = createRecordingStore();
  store.dispatch(actions.updateObjects([event]));
  const typed = { title: { data: 'Bro', from: 'Eyes' }, eventDescription: { data: 'Bring a mirror', from: '' } };
  store.dispatch(eventForm.write('5', typed));
  const useForm = () => useEventForm(useSelect(selectors.object, '5') as CalendarEvent, 0, () => {});
  const { result } = await renderHook(useForm, { wrapper });
  expect(result.current.fields).toMatchObject({ title: 'Brows', description: 'Bring a mirror' });

  // A change that arrives while the form is open is no reason to drop what the user types after it.
  await act(async () => result.current.setTitle('Brow'));
  await act(async () => store.dispatch(actions.updateObjects([{ ...event, title: 'Lips' }])));
  await act(async () => result.current.setTitle('Brow bar'));
  const reopened = await renderHook(useForm, { wrapper });
  expect(reopened.result.current.fields.title).toBe('Brow bar');
});
