import { groupSections, readLayout } from './layout';

const entry = (template: string, group?: string) => ({ template, group });
const describeGroups = (text: string) =>
  groupSections(readLayout(text)).map(
    ({ isBox, templates }) => `${isBox ? 'box' : 'free'}: ${templates.map(({ template }) => template).join(' ')}`,
  );

test.each([
  ['groups sections that are not adjacent', [entry('A', 'x'), entry('B'), entry('C', 'x')], ['box: A C', 'free: B']],
  ['keeps sections without a group separate', [entry('A'), entry('B')], ['free: A', 'free: B']],
  ['skips entries that are not valid sections', [null, 5, { group: 'x' }, { template: 7 }, entry('A')], ['free: A']],
  ['returns no sections for a layout that is not an array', { template: 'A' }, []],
])('%s', (_behaviour, layout, expected) => {
  expect(describeGroups(JSON.stringify(layout))).toEqual(expected);
});

test('parsing the profile layout keeps entries that have only a title and no template', () => {
  expect(readLayout(JSON.stringify([{ options: [{ title: 'Me' }] }, { title: 'Me' }]))[1]?.title).toBe('Me');
});

test('a profile layout that is invalid JSON is parsed as having no sections', () => {
  expect([describeGroups('[{'), describeGroups('')]).toEqual([[], []]);
});
