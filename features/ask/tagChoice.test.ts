import { suggestedTags, withTag } from './tagChoice';

const HAIR = { tagId: '7', title: 'Hair' };
const LIPS = { tagId: '8', title: 'Lips' };

test.each([
  ['', [HAIR, LIPS], [], ['Hair', 'Lips']],
  ['hair ', [HAIR], [], ['hair']],
  ['Ha', [HAIR], [], ['Ha', 'Hair']],
  ['  ', [HAIR], [LIPS], ['Hair']],
  ['lips', [HAIR], [LIPS], ['Hair']],
])(
  'the tag input suggests the typed text first, then the autocomplete results, without duplicates: user typed "%s"',
  (input, found, selection, titles) => {
    expect(suggestedTags(input, found, selection).map(({ title }) => title)).toEqual(titles);
  },
);

test('typing the title of an existing tag selects that tag, and no tag is selected twice', () => {
  expect(withTag([], { title: 'hair' }, [HAIR])).toEqual([HAIR]);
  expect(withTag([HAIR], { title: ' HAIR ' }, [])).toEqual([HAIR]);
  expect(withTag([HAIR], { title: '  ' }, [])).toEqual([HAIR]);
  expect(withTag([HAIR], { title: 'Curls' }, [HAIR])).toEqual([HAIR, { title: 'Curls' }]);
});
