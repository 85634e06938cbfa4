import type { UserRecord } from '@/features/people/data/userRecord';
import type { PickableConversation, SelectUsersParams } from './pickerParams';
import { rowsOf, sectionsOf } from './pickerRows';

const conversations = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ conversationId: String(index) }) as PickableConversation);
const people: UserRecord[] = [{ userId: '1' }];
const NONE = { hasSearch: false, hasUser: false, hasConversation: false };

/** What the picker lists, in few words: "recent head", "recent" for all conversations of a section, and so on. */
function outline(params: SelectUsersParams, chosen: Partial<typeof NONE> = {}) {
  const sections = sectionsOf(params, { ...NONE, ...chosen });
  const content = {
    recent: conversations(2),
    groups: conversations(2),
    people,
    isWhole: { recent: true, groups: true },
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
  ['sharing, for a search', share, { hasSearch: true }, 'recent head, recent, users head, user'],
  ['transferring', transfer, {}, 'recent'],
  ['transferring, for a search', transfer, { hasSearch: true }, 'recent head, recent, users head, user'],
  ['people or one conversation, with a person', { ...share, noMultiSelection: true }, { hasUser: true }, 'user'],
  [
    'people or one conversation, with a conversation',
    { ...share, noMultiSelection: true },
    { hasConversation: true },
    'recent head, recent, groups head, groups',
  ],
])('%s offers what can be chosen', (_name, params, chosen, expected) => {
  expect(outline(params, chosen)).toBe(expected);
});

test('a long section shows its first five until the user asks for more; an empty one says so unless people are on their way', () => {
  const sections = sectionsOf(share, NONE);
  const few = { sections, recent: conversations(9), groups: [], people: [], isWhole: { recent: false, groups: false } };
  const kinds = (isLoading: boolean) => rowsOf({ ...few, isLoading }).map(({ kind }) => kind);
  const recent = ['head', ...Array<string>(5).fill('conversation'), 'more'];
  expect(kinds(true)).toEqual([...recent, 'head', 'empty']);
  expect(kinds(false)).toEqual([...recent, 'head', 'empty', 'empty']);
});
