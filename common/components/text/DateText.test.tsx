import { act, render, screen } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { now } from '@/src/core/dates';
import { DateText } from './DateText';

test('all relative dates on screen stay up to date, with a single timer', async () => {
  // Shortly after midnight, an hour ago is "yesterday".
  jest.useFakeTimers({ now: new Date(2026, 5, 1, 12) });
  const setInterval = jest.spyOn(globalThis, 'setInterval');
  const { wrapper } = createRecordingStore();
  const sent = now();
  await render(
    <>
      <DateText value={sent} />
      <DateText value={sent - 3_540_000} />
    </>,
    { wrapper },
  );
  expect(screen.getByText(/moment_calendar_now/)).toBeTruthy();

  await act(() => jest.advanceTimersByTimeAsync(72_000));
  expect(screen.getByText(/moment_calendar_last_hour/)).toBeTruthy();
  expect(screen.getByText(/moment_calendar_one_hour/)).toBeTruthy();
  expect(setInterval).toHaveBeenCalledTimes(1);
});
