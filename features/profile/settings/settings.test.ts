import { typeBirthday } from '@/features/profile/templates/fields/typeBirthday';
import { fieldsOf, isFieldShown, isReadOnly, isRowShown, readSettings, startValues } from './settings';

const HELD = ['7', '8'];

/** A row with `showForTagIds` is shown only to users with these tags. A field is shown to them even with `hide`. */
test.each([
  [{}, true, true],
  [{ hide: true }, false, false],
  [{ hideForTagIds: ['7'] }, false, false],
  [{ hideForTagIds: ['9'] }, true, true],
  [{ showForTagIds: ['7'] }, true, true],
  [{ showForTagIds: ['9'] }, false, true],
  [{ showForTagIds: [] }, false, true],
  [{ hide: true, showForTagIds: ['7'] }, false, true],
  [{ hideForTagIds: ['8'], showForTagIds: ['7'] }, false, true],
  [{ hideForTagIds: 'all' as never }, true, true],
])(
  "the user's tags decide which settings rows and fields are shown: rules %j, row shown %s, field shown %s",
  (rules, row, field) => {
    expect([isRowShown(rules, HELD), isFieldShown({ type: 'A', ...rules }, HELD)]).toEqual([row, field]);
  },
);

test.each([
  [{}, false],
  [{ disabled: true }, true],
  [{ grantAllowUpdate: ['Trainer'] }, false],
  [{ grantAllowUpdate: ['Expert'] }, true],
  [{ grantAllowUpdate: ['Expert'], disabled: false }, false],
  [{ disableForTagIds: ['7'], disabled: false }, true],
])(
  "a settings field is read-only if it is disabled or the user's tags do not allow editing: field %j, read-only %s",
  (rules, expected) => {
    expect(isReadOnly({ type: 'A', ...rules }, [{ tagId: '7', title: 'Trainer' }])).toBe(expected);
  },
);

test('skips invalid groups and fields in the settings layout', () => {
  expect(readSettings('[null, 3, {"title": "A"}]')).toEqual([{ title: 'A' }]);
  expect(readSettings('{"title": "A"}')).toEqual([]);
  expect(fieldsOf([null, { type: 5 }, { type: 'A' }] as never)).toEqual([{ type: 'A' }]);
  expect(fieldsOf('fields' as never)).toEqual([]);
});

test("settings fields, including hidden ones, start with the values from the user's profile", () => {
  const fields = [
    { type: 'A', requestChange: 'firstName' },
    { type: 'A', requestChange: 'birthday', hide: true },
    { type: 'B' },
  ];
  expect(startValues(fields, { firstName: 'Ada', birthday: null, city: 'Paris' })).toEqual({
    firstName: 'Ada',
    birthday: '',
  });
});

/** Simulates typing one key at a time. "<" is backspace. */
const typed = (keys: string) =>
  [...keys].reduce(
    (before, key) => typeBirthday(key === '<' ? before.slice(0, -1) : (before + key).slice(0, 5), before),
    '',
  );

test.each([
  ['1', '1'],
  ['12', '12/'],
  ['1205', '12/05'],
  ['12056', '12/05'],
  ['12/05', '12/05'],
  ['5/12', '5/12'],
  ['12<', '1'],
  ['120<', '12/'],
  ['1205<<<', '1'],
])(
  'the birthday input adds a slash after the day, which backspace can remove: keys %s ("<" is backspace) give %s',
  (keys, birthday) => {
    expect(typed(keys)).toBe(birthday);
  },
);

test.each([
  ['2412', ''],
  ['4/12', '24/12'],
  ['14/12', '4/12'],
])(
  'the birthday input adds a slash only while the user types, not when they paste or edit the first digits: %s',
  (text, before) => {
    expect(typeBirthday(text, before)).toBe(text);
  },
);
