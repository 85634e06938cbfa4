/*
 * Compares the GraphQL text built from argument values with exact strings, and checks which
 * selection texts are accepted or refused.
 */
import { isSelection, writeArguments } from './graphqlText';

test.each<[string, object, string]>([
  [
    'plain values',
    { clusterIds: [5], filteredByProfile: 1, enableGrants: false },
    'clusterIds:[5],filteredByProfile:1,enableGrants:false',
  ],
  ['an enum value', { notions: 'ENUM_Doc' }, 'notions:Doc'],
  [
    'objects inside lists',
    { tagMultipleIntersectIds: [{ tagIds: ['12'] }] },
    'tagMultipleIntersectIds:[{tagIds:["12"]}]',
  ],
  [
    'an injection attempt in a string',
    { search: 'ENUM_x) { secret } #', title: 'a"b\n' },
    'search:"ENUM_x) { secret } #",title:"a\\"b\\n"',
  ],
  ['an invalid key', { 'x: 1) { secret': 1, tagId: '7' }, 'tagId:"7"'],
])('serializes values as GraphQL arguments, safe from injection: %s', (_what, values, expected) => {
  // An exact match, so key order and the absence of spaces count as well.
  expect(writeArguments(values)).toBe(expected);
});

test('GraphQL text from the remote config is accepted only if it consists of field names and balanced braces', () => {
  expect(['shortBio', 'profile { city, resume } tags { tagId }'].map(isSelection)).toEqual([true, true]);
  // In 'a } b {' the braces add up to zero, but it fails at the second token, where the depth
  // drops to -1.
  const others = ['', '}', 'a } b {', 'a { b', '{ a }', 'a { }', 'a(b: 1)', '...x', 'a #', 'a: b', 'a @include', '"a"'];
  expect(others.filter(isSelection)).toEqual([]);
});
