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

/** The caret stands at "|". */
const find = (text: string) =>
  findMention(text.replace('|', ''), text.indexOf('|'), members)?.candidates.map(({ userId }) => userId);

test.each([
  ['everybody after the sign alone', 'Hello @|', ['1', '2', '3', '4']],
  ['the sign may follow a letter', 'Hello@th|', ['1']],
  ['all who have the letters in their name, once a name begins with them', '@EMM|', ['2', '3', '4']],
  ['nobody when no name begins with the letters', '@manu|', undefined],
  ['nobody after a whole name', '@Theo Trainer|', undefined],
  ['the longer name after a whole one', '@Emma Expert|', ['2', '3']],
  ['nobody once the text has gone on', '@Theo Trainer thanks|', undefined],
  ['only what stands before the caret', 'a|b @th', undefined],
])('mentions offer %s', (_what, text, expected) => expect(find(text)).toEqual(expected));

test.each([
  ['Hi @th|', 'Hi @Theo Trainer |'],
  ['Hi @th| and Emma', 'Hi @Theo Trainer |and Emma'],
  ['@th|anks', '@Theo Trainer |anks'],
])('a pick completes "%s"', (text, expected) => {
  const plain = text.replace('|', '');
  const completed = completeMention(plain, findMention(plain, text.indexOf('|'), members)!, members[0]!);
  expect(`${completed.text.slice(0, completed.caret)}|${completed.text.slice(completed.caret)}`).toBe(expected);
});
