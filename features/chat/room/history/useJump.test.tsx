import { act, renderHook } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import type { Row } from './rows';
import { nextJumpState, useJump } from './useJump';

const rowsOf = (...ids: number[]): readonly Row[] =>
  ids.map((id) => ({ messageId: `${id}`, key: `m${id}`, olderId: `${id - 1}`, isNewest: false }));

test('messages that arrive during the initial layout of the message list appear once the layout is done', async () => {
  const { wrapper } = createRecordingStore();
  const [first, more, others] = [rowsOf(8, 9), rowsOf(7, 8, 9, 10), rowsOf(2, 3)];
  const { result, rerender } = await renderHook(
    (rows: readonly Row[]) => useJump({ current: null }, '1', rows, undefined),
    { initialProps: first, wrapper },
  );
  await rerender(more);
  expect(result.current).toMatchObject({ rows: first, isReady: false });
  const frame = jest.spyOn(globalThis, 'requestAnimationFrame').mockReturnValue(0);
  await act(async () => result.current.markReady());
  expect(result.current).toMatchObject({ rows: first, isReady: false });
  await act(async () => frame.mock.lastCall![0](0));
  expect(result.current).toMatchObject({ rows: more, isReady: true, listKey: 0 });
  await rerender(others);
  expect(result.current).toMatchObject({ rows: others, isReady: false, listKey: 1 });
});

test.each([
  ['a message', '5', 1],
  ['the next message if it was deleted', '4', 1],
  ['nothing before its part of the history has loaded', '2', undefined],
])('a jump goes to %s', (_what, messageId, index) => {
  expect(nextJumpState(undefined, rowsOf(3, 5, 6), { messageId }).initialPosition?.index).toBe(index);
});
