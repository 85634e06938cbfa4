import { groupSections, readLayout } from './layout';

const entry = (template: string, group?: string) => ({ template, group });
const drawn = (text: string) =>
  groupSections(readLayout(text)).map(
    ({ isBox, templates }) => `${isBox ? 'box' : 'free'}: ${templates.map(({ template }) => template).join(' ')}`,
  );

test.each([
  [
    'a section joins the first of its group, wherever that stands',
    [entry('A', 'x'), entry('B'), entry('C', 'x')],
    ['box: A C', 'free: B'],
  ],
  ['sections without a group stand alone', [entry('A'), entry('B')], ['free: A', 'free: B']],
  ['what is no section is left out', [null, 5, { group: 'x' }, { template: 7 }, entry('A')], ['free: A']],
  ['a layout that is no list has no sections', { template: 'A' }, []],
])('%s', (_behaviour, layout, expected) => {
  expect(drawn(JSON.stringify(layout))).toEqual(expected);
});

test('a layout entry without a template keeps its index', () => {
  expect(readLayout(JSON.stringify([{ options: [{ title: 'Me' }] }, { title: 'Me' }]))[1]?.title).toBe('Me');
});

test('parses invalid JSON as an empty layout', () => {
  expect([drawn('[{'), drawn('')]).toEqual([[], []]);
});
