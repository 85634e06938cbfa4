import type { ChatUser } from '../../data/types';
import { completeMention, findMention } from './mentions';

const person = (userId: string, firstName: string, lastName: string): ChatUser => ({
  userId,
  profile: { firstName, lastName },
});
const members = [
  person('1', 'Theo', 'Trainer'),
  person('2', 'Emma', 'Expert'),
  person('3', 'Émma', 'Experton'),
  person('4', 'Anne-Emmanuelle', 'Roy'),
];

/** "|" marks the caret position. */
const find = (text: string) =>
  findMention(text.replace('|', ''), text.indexOf('|'), members)?.candidates.map(({ userId }) => userId);

test.each([
  ['all members after a bare "@"', 'Hello @|', ['1', '2', '3', '4']],
  ['"@" may follow a letter', 'Hello@th|', ['1']],
  ['all names containing the query, if one starts with it', '@EMM|', ['2', '3', '4']],
  ['none if no name starts with the query', '@manu|', undefined],
  ['none after a complete name', '@Theo Trainer|', undefined],
  ['a complete name still matches if a longer one starts with it', '@Emma Expert|', ['2', '3']],
  ['none once more text follows the name', '@Theo Trainer thanks|', undefined],
  ['text after the caret is ignored', 'a|b @th', undefined],
])('typing "@" in a message suggests matching members: %s', (_what, text, expected) =>
  expect(find(text)).toEqual(expected),
);

test.each([
  ['Hi @th|', 'Hi @Theo Trainer |'],
  ['Hi @th| and Emma', 'Hi @Theo Trainer |and Emma'],
  ['@th|anks', '@Theo Trainer |anks'],
])('picking a member inserts the full name at the caret, marked "|": "%s"', (text, expected) => {
  const plain = text.replace('|', '');
  const completed = completeMention(plain, findMention(plain, text.indexOf('|'), members)!, members[0]!);
  expect(`${completed.text.slice(0, completed.caret)}|${completed.text.slice(completed.caret)}`).toBe(expected);
});
