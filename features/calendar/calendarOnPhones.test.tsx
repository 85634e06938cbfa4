import { fireEvent, render, screen } from '@testing-library/react-native';
import { buildTheme } from '@/common/components/theme/theme';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { Calendar } from './Calendar';
import { actions } from './data/objectCore';

const event = {
  ocId: '5',
  notion: 'Event',
  type: 'training',
  title: 'Brows',
  eventDateStart: '2026-03-10T00:00:00Z',
  eventDateEnd: null,
};

test('renders the month grid on native, with a marker on days that have events', async () => {
  jest.useFakeTimers({ now: new Date(2026, 2, 12, 9) });
  buildTheme();
  const { store, wrapper } = createRecordingStore();
  store.dispatch(actions.createFilterSuccess('Event', 'calendarEvent'));
  store.dispatch(actions.addObjects('calendarEvent', [event]));
  await render(<Calendar onShowMonths={() => {}} />, { wrapper });
  expect(screen.getByRole('button', { name: /^10 March.*day_with_events/ })).toBeTruthy();
  await fireEvent.press(screen.getByRole('button', { name: /^12 March/ }));
  expect(
    screen.getByRole('button', { name: /^12 March/ }).props['aria-selected'] ??
      screen.getByRole('button', { name: /^12 March/, selected: true }),
  ).toBeTruthy();

  // A browser fires this scroll event when another screen covers the grid. The rows must stay rendered.
  await fireEvent.scroll(screen.getByRole('button', { name: /^12 March/ }), {
    contentOffset: { x: 0, y: 0 },
    layoutMeasurement: { width: 0, height: 0 },
  });
  expect(screen.getByRole('button', { name: /^10 March.*day_with_events/ })).toBeTruthy();
});
