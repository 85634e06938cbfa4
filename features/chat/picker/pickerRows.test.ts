import type { UserRecord } from '@/features/people/data/userRecord';
import type { PickableConversation, SelectUsersParams } from './pickerParams';
import { rowsOf, sectionsOf } from './pickerRows';

const conversations = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ conversationId: String(index) }) as PickableConversation);
const people: UserRecord[] = [{ userId: '1' }];
const NONE = { hasSearch: false, hasUser: false, hasConversation: false };

/** Sums up the rows: "recent head, recent" means the heading of the recent conversations, then the conversations. */
function outline(params: SelectUsersParams, chosen: Partial<typeof NONE> = {}) {
  const sections = sectionsOf(params, { ...NONE, ...chosen });
  const content = {
    recent: conversations(2),
    groups: conversations(2),
    people,
    isExpanded: { recent: true, groups: true },
    isLoading: false,
  };
  const keys = rowsOf({ ...content, sections }).map(({ key }) => key.replace(/ \d+$/, ''));
  return [...new Set(keys)].join(', ');
}

const share = { allowGroups: true, allowRecent: true };
const transfer = { onlyRecent: true };
test.each<[string, SelectUsersParams, Partial<typeof NONE>, string]>([
  ['a new conversation', { noMultiSelection: true }, {}, 'user'],
  ['sharing', share, {}, 'recent head, recent, groups head, groups, user'],
  ['sharing while searching', share, { hasSearch: true }, 'recent head, recent, users head, user'],
  ['transferring', transfer, {}, 'recent'],
  ['transferring while searching', transfer, { hasSearch: true }, 'recent head, recent, users head, user'],
  [
    'people or one conversation, with a person selected',
    { ...share, noMultiSelection: true },
    { hasUser: true },
    'user',
  ],
  [
    'people or one conversation, with a conversation selected',
    { ...share, noMultiSelection: true },
    { hasConversation: true },
    'recent head, recent, groups head, groups',
  ],
])(
  'the recipient picker shows only the sections that it was opened for, e.g. only people for a new conversation: %s',
  (_name, params, chosen, expected) => {
    expect(outline(params, chosen)).toBe(expected);
  },
);

test('a picker section is cut off after five conversations, and an empty section shows "no results" unless it is loading', () => {
  const sections = sectionsOf(share, NONE);
  const few = {
    sections,
    recent: conversations(9),
    groups: [],
    people: [],
    isExpanded: { recent: false, groups: false },
  };
  const kinds = (isLoading: boolean) => rowsOf({ ...few, isLoading }).map(({ kind }) => kind);
  const recent = ['head', ...Array<string>(5).fill('conversation'), 'more'];
  expect(kinds(true)).toEqual([...recent, 'head', 'empty']);
  expect(kinds(false)).toEqual([...recent, 'head', 'empty', 'empty']);
});
