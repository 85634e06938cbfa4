import { groupSections, readLayout } from './layout';

const entry = (template: string, group?: string) => ({ template, group });
const describeGroups = (text: string) =>
  groupSections(readLayout(text)).map(
    ({ isBox, templates }) => `${isBox ? 'box' : 'free'}: ${templates.map(({ template }) => template).join(' ')}`,
  );

test.each([
  [
    'sections of the same group share a box, even if they are not adjacent',
    [entry('A', 'x'), entry('B'), entry('C', 'x')],
    ['box: A C', 'free: B'],
  ],
  ['sections without a group stay separate', [entry('A'), entry('B')], ['free: A', 'free: B']],
  ['invalid sections are left out', [null, 5, { group: 'x' }, { template: 7 }, entry('A')], ['free: A']],
  ['a layout that is not an array has no sections', { template: 'A' }, []],
])('profile sections are grouped in boxes as the server describes: %s', (_behaviour, layout, expected) => {
  expect(describeGroups(JSON.stringify(layout))).toEqual(expected);
});

test('parsing the profile layout keeps entries that have only a title and no template', () => {
  expect(readLayout(JSON.stringify([{ options: [{ title: 'Me' }] }, { title: 'Me' }]))[1]?.title).toBe('Me');
});

test('a profile layout that is invalid JSON is parsed as having no sections', () => {
  expect([describeGroups('[{'), describeGroups('')]).toEqual([[], []]);
});
