/*
 * Checks `keepSeen` on strings whose letters each stand for one card. In the fourth case `abcd`
 * was seen and the server now sends only `ab`: the result stays `abcd`, while the unseen `e` and
 * `f` go.
 */
import { keepSeen } from './keepSeen';

const ids = (text: string) => [...text];

test.each([
  ['adds the next page at the end', 'abc', 2, 'abcdef', 'abcdef'],
  ['adds new cards at the top', 'abc', 2, 'xyabc', 'xyabc'],
  ['drops removed cards that were not seen yet', 'abcdef', 3, 'abc', 'abc'],
  ['keeps removed cards that were already seen', 'abcdef', 4, 'ab', 'abcd'],
  ['ignores that the server now lists them further down', 'abcd', 4, 'abefcd', 'abcdef'],
  ['replaces all cards if none was seen', 'abc', 0, 'xyz', 'xyz'],
])(
  'an update of the feed does not move cards that the user has already seen: %s',
  (_change, shown, seen, next, expected) => {
    expect(keepSeen(ids(shown), ids(next), seen).join('')).toBe(expected);
  },
);
