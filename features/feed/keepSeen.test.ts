import { keepSeen } from './keepSeen';

const ids = (text: string) => [...text];

test.each([
  ['a page more', 'abc', 2, 'abcdef', 'abcdef'],
  ['new ones on top', 'abc', 2, 'xyabc', 'xyabc'],
  ['some that went below the reader', 'abcdef', 3, 'abc', 'abc'],
  ['some that went where somebody reads', 'abcdef', 4, 'ab', 'abcd'],
  ['those come back with the next page, further down', 'abcd', 4, 'abefcd', 'abcdef'],
  ['another feed', 'abc', 0, 'xyz', 'xyz'],
])('%s', (_change, shown, seen, next, expected) => {
  expect(keepSeen(ids(shown), ids(next), seen).join('')).toBe(expected);
});
