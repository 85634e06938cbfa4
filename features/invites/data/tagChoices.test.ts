import type { ChosenTag } from '@/features/people/data/meTags';
import { mergeChoices, pick, resolveChoices, type TagChoices, toTagField } from './tagChoices';

const FIELDS = [
  { name: 'Role', clusterId: '7', childOf: null },
  { name: 'Country', clusterId: 2 },
  { name: 'City', clusterId: '3', childOf: '2' },
  { name: 'Shop', clusterId: '4', childOf: 3 },
].map(toTagField);
const tag = (tagId: string, clusterId: string, parentTagId?: string): ChosenTag => ({ tagId, clusterId, parentTagId });
const OWN = [tag('france', '2'), tag('lyon', '3', 'france'), tag('bellecour', '4', 'lyon')];

const choose = (picked: TagChoices, at: number, chosen: ChosenTag | null) =>
  pick(resolveChoices(FIELDS, picked, OWN), picked, OWN, at, chosen);
const shown = (picked: TagChoices) =>
  resolveChoices(FIELDS, picked, OWN).map(({ isShown, shown: chosen }) => (isShown ? (chosen?.tagId ?? '?') : '-'));

test('the tag fields of a new invite code default to the trainer’s own tags until the trainer picks others', () => {
  expect(shown([])).toEqual(['?', '-', '-', '-']);
  const withRole = choose([], 0, tag('adviser', '7'));
  expect(shown(withRole)).toEqual(['adviser', 'france', 'lyon', 'bellecour']);
  expect(shown(choose([], 0, null))).toEqual(['?', 'france', 'lyon', 'bellecour']);

  const inParis = choose(withRole, 2, tag('paris', '3', 'france'));
  expect(shown(inParis)).toEqual(['adviser', 'france', 'paris', '?']);
  const inMarais = choose(inParis, 3, tag('marais', '4', 'paris'));
  // Changing the country empties the city and the shop ("?"), but keeps the unrelated role.
  expect(shown(choose(inMarais, 1, tag('spain', '2')))).toEqual(['adviser', 'spain', '?', '?']);
  expect(shown(choose(inMarais, 3, null))).toEqual(['adviser', 'france', 'paris', '?']);
});

test('resetting the invite form changes only the fields that have an initial value from the server', () => {
  const picked = [tag('adviser', '7'), undefined, tag('paris', '3', 'france')];
  expect(shown(mergeChoices(FIELDS, picked, { tag3: null }))).toEqual(['adviser', 'france', 'lyon', 'bellecour']);
  expect(shown(mergeChoices(FIELDS, picked, { tag1: { title: 'Role' }, tag4: { tagId: 402 } }))).toEqual([
    '?',
    'france',
    'paris',
    '402',
  ]);
});

test('a field that depends on another never hides the fields after it', () => {
  const fields = [FIELDS[2]!, FIELDS[1]!, FIELDS[2]!, FIELDS[0]!];
  const read = (picked: TagChoices) =>
    resolveChoices(fields, picked, OWN).map(({ isShown, shown: chosen }) => (isShown ? (chosen?.tagId ?? '?') : '-'));
  const filled = [undefined, undefined, undefined, tag('adviser', '7')];
  expect(read(filled)).toEqual(['?', 'france', 'lyon', 'adviser']);
  const inSpain = pick(resolveChoices(fields, filled, OWN), filled, OWN, 1, tag('spain', '2'));
  expect(read(inSpain)).toEqual(['?', 'spain', '?', 'adviser']);
});
