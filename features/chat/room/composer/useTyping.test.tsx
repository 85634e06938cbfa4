import { act, renderHook } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { actions } from '../../data/conversation';
import { HEARTBEAT_MS, useTyping } from './useTyping';

jest.useFakeTimers();

test('the user is reported as typing at once and then periodically, until the input loses focus, is emptied or unmounts', async () => {
  const { payloadsOf, wrapper } = createRecordingStore();
  const { result, rerender, unmount } = await renderHook((input: string) => useTyping('7', input), {
    wrapper,
    initialProps: '',
  });
  async function reportedBy(step: () => unknown) {
    const before = payloadsOf(actions.setUserTyping).length;
    await act(async () => void (await step()));
    return payloadsOf(actions.setUserTyping)
      .slice(before)
      .map(({ value }) => value);
  }
  const start = () => result.current.start();
  const idle = () => jest.advanceTimersByTime(2 * HEARTBEAT_MS);

  expect(await reportedBy(start)).toEqual([true]);
  expect(await reportedBy(start)).toEqual([]);
  expect(await reportedBy(idle)).toEqual([true, true]);
  for (const end of [() => result.current.stop(), () => rerender(''), unmount]) {
    await rerender('Hello');
    await reportedBy(start);
    expect(await reportedBy(end)).toEqual([false]);
    expect(await reportedBy(idle)).toEqual([]);
  }
});
