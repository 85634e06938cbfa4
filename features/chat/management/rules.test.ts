import type { UserFilterGroup } from '@/features/people/data/userFilters';
import { isGroupShown, tagsToShow } from './filterRules';
import { changesOf } from './profileEdit';

test.each([
  ['nothing is sent without edits', {}, {}],
  ['whitespace-only changes are ignored', { title: ' Team ', description: '' }, {}],
  ['only the changed field is sent', { title: 'Team', description: 'Ideas' }, { description: 'Ideas' }],
  ['an emptied field is sent as null', { title: ' ' }, { title: null }],
])(
  'saving a conversation’s title and description sends only the fields that were changed: %s',
  (_what, edited, changes) => {
    expect(changesOf({ title: 'Team', description: null }, edited)).toEqual(changes);
  },
);

const group = (rules: object) => ({ clusterId: '1', tags: ['1', '2', '3'], value: false, ...rules }) as UserFilterGroup;

test('the user’s own tags decide which people search filters are shown', () => {
  expect([[12], [7], []].map((mine) => isGroupShown(group({ requieredTagId: 12 }), mine))).toEqual([
    true,
    false,
    false,
  ]);
  expect([[12], [7], []].map((mine) => isGroupShown(group({ bannedTagId: 7 }), mine))).toEqual([true, false, true]);
  const restricted = group({ HQtag: 22, restrictChildren: { hq: [1, 3], others: [2] } });
  expect([[22], []].map((mine) => tagsToShow(restricted, mine))).toEqual([['1', '3'], ['2']]);
  expect(tagsToShow(group({}), [])).toEqual(['1', '2', '3']);
});
