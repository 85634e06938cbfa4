import { keepSeen } from './keepSeen';

const ids = (text: string) => [...text];

test.each([
  ['appends the next page', 'abc', 2, 'abcdef', 'abcdef'],
  ['prepends new ids', 'abc', 2, 'xyabc', 'xyabc'],
  ['drops removed ids that were not seen yet', 'abcdef', 3, 'abc', 'abc'],
  ['keeps removed ids that were already seen', 'abcdef', 4, 'ab', 'abcd'],
  ['keeps seen ids in place when they reappear further down', 'abcd', 4, 'abefcd', 'abcdef'],
  ['replaces all ids if none was seen', 'abc', 0, 'xyz', 'xyz'],
])('%s', (_change, shown, seen, next, expected) => {
  expect(keepSeen(ids(shown), ids(next), seen).join('')).toBe(expected);
});
