import { createTyping, REPEAT } from './typing';

jest.useFakeTimers();

test('the others are told of the first letter, again while letters come, and of the end', () => {
  const told: boolean[] = [];
  const typing = createTyping((isTyping) => told.push(isTyping));
  const since = (work: () => void) => {
    told.length = 0;
    work();
    return [...told];
  };
  expect(since(() => 'Hel'.split('').forEach((_letter, index) => typing.type('Hel'.slice(0, index + 1))))).toEqual([true]);
  expect(since(() => jest.advanceTimersByTime(REPEAT))).toEqual([true]);
  expect(since(() => jest.advanceTimersByTime(2 * REPEAT))).toEqual([false]);

  typing.type('Hello');
  expect(since(() => typing.type(''))).toEqual([false]);
  expect(since(() => typing.stop())).toEqual([]);
  expect(since(() => jest.advanceTimersByTime(2 * REPEAT))).toEqual([]);
});
