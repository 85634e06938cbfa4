import type { ChatMessage, MessageData } from '../data/types';
import { galleryLayout } from './galleryLayout';
import { contentOf, shownText } from './messageKind';
import { getMessageOptions } from './messageOptions';
import { MESSAGE_ACTIONS, NOTHING_SELECTED, toggle } from './selection';
import { cutAtHits, cutLinks, toWebAddress } from './textParts';

const url = 'https://example.com/a.png';
const payload = { url };
const reference = { refId: '1', type: 'lesson' };
const message = (data: unknown, more: Partial<ChatMessage> = {}) =>
  ({ type: 'TEXT', data: data as MessageData, ...more }) as ChatMessage;

test.each<[string, ChatMessage, unknown]>([
  ['words', message({ text: 'Hi' }), { kind: 'MessageText' }],
  ['a line of the system', message({ text: 'Hi' }, { type: 'NOTIFICATION' }), { kind: 'MessageNotification' }],
  [
    'a document, whatever comes with it',
    message({ text: 'Hi', attachement: payload }, { reference }),
    { kind: 'MessageReference' },
  ],
  [
    'several documents',
    message({ text: 'Hi', references: [reference] }),
    { kind: 'MessageReference', references: [reference] },
  ],
  [
    'a picture with words',
    message({ text: 'Hi', attachement: { type: 'image', payload } }),
    { kind: 'MessageImage', attachement: payload },
  ],
  ['a bare picture', message({ attachement: payload, type: 'image' }), { kind: 'MessageImage', attachement: payload }],
  [
    'one picture in a list',
    message({ attachements: [{ payload }], type: 'image' }),
    { kind: 'MessageImage', attachement: payload },
  ],
  ['several pictures', message({ attachements: [payload, payload], type: 'image' }), { kind: 'MessageGallery' }],
  ['an empty list of pictures', message({ attachements: [], type: 'image' }), { kind: 'MessageGallery' }],
  [
    'a picture that stands for a document',
    message({ isReference: true, attachement: { payload: { url, reference } } }),
    { kind: 'MessageMediaReference', reference },
  ],
  ['the end of a question', message({ type: 'ask_finish' }), { kind: 'AskFinish' }],
])('%s has its own look', (_, written, content) => {
  expect(contentOf(written)).toMatchObject(content as object);
});

test.each([
  message({ attachement: { type: 'constructor', payload } }),
  message({ attachements: [payload], type: 'file' }),
  message({}),
])('what this version does not know is not drawn', (written) => expect(contentOf(written)).toBeUndefined());

test('a text of the system is translated, and greets the reader once', () => {
  const t = (key: string) => ({ welcome: 'Hello ${firstname}, ${firstname}!' })[key] ?? key;
  expect(shownText(t, message({ text: 'welcome', localize: true, addName: true }), '$& Alice')).toBe(
    'Hello $& Alice, ${firstname}!',
  );
  expect(shownText(t, message({ text: 'welcome' }), 'Alice')).toBe('welcome');
});

test.each([
  [2, { columns: 2, shown: 2, more: 0 }],
  [3, { columns: 3, shown: 3, more: 0 }],
  [4, { columns: 2, shown: 4, more: 0 }],
  [5, { columns: 2, shown: 4, more: 1 }],
  [6, { columns: 3, shown: 6, more: 0 }],
  [20, { columns: 3, shown: 6, more: 14 }],
])('a gallery of %d has full rows', (count, layout) => expect(galleryLayout(count)).toEqual(layout));

test('the menu offers what the user may do', () => {
  const situation = {
    messageId: '12',
    isOwner: true,
    isForwarded: false,
    canDownload: true,
    canReport: false,
    hasDetails: true,
    hasTransfer: true,
  };
  expect(getMessageOptions('text', { ...situation, canReport: true })).toEqual([
    'copy',
    'edit',
    'select',
    'details',
    'transfer',
    'reply',
    'delete',
  ]);
  expect(getMessageOptions('text', { ...situation, isForwarded: true })).not.toContain('edit');
  expect(getMessageOptions('image', { ...situation, isOwner: false, canReport: true })).toEqual([
    'download',
    'select',
    'details',
    'report',
    'transfer',
    'reply',
  ]);
  expect(getMessageOptions('audio', { ...situation, messageId: 'my_ask_1' })).toEqual([]);
});

test('marking messages leaves what is typed alone, and an edit gives it back', () => {
  const typed = { ...NOTHING_SELECTED, input: 'See you' };
  const two = toggle(toggle(typed, { id: '1', isOwner: true }), { id: '2' });
  expect(two).toMatchObject({
    input: 'See you',
    entries: [
      { id: '1', isOwner: true },
      { id: '2', isOwner: false },
    ],
  });
  expect(toggle(toggle(two, { id: '1' }), { id: '2' })).toEqual(typed);

  const editing = toggle(typed, { id: '1', action: MESSAGE_ACTIONS.UPDATE, text: 'Helo', isOwner: true });
  expect(editing).toMatchObject({ input: 'Helo', isEditing: true, aside: 'See you' });
  expect(toggle(editing, { id: '1' })).toEqual(typed);
  expect(toggle(editing, { id: '2' })).toMatchObject({ input: 'See you', isEditing: false, entries: [{ id: '2' }] });
});

test.each([
  ['Hello world', 'wor', ['Hello ', 'ld']],
  ['Hello there, HELLO', ' hello ', ['', ' there, ', '']],
  ['abc (a.c)', 'a.c', ['abc (', ')']],
  ['Hello', '(', ['Hello']],
  [' Hello ', '  ', [' Hello ']],
])('"%s" is cut where "%s" is found', (text, search, pieces) => {
  expect(cutAtHits(text, search)).toEqual(pieces);
});

test('addresses among words can be pressed, without the dot that ends the sentence', () => {
  const links = (value: string) =>
    cutLinks({ type: 'text', value })
      .filter(({ type }) => type === 'url')
      .map((link) => link.value);
  expect(
    links('See https://example.com/a?b=c. Or www.example.com/rose_(colour), or this (https://example.com).'),
  ).toEqual(['https://example.com/a?b=c', 'www.example.com/rose_(colour)', 'https://example.com']);
  expect(links('No link: javascript:alert(1)//http')).toEqual([]);
});

test('a link leads to the web and nowhere else', () => {
  expect(toWebAddress('example.com/a')).toBe('http://example.com/a');
  expect(toWebAddress('HTTPS://example.com')).toBe('HTTPS://example.com');
  expect(toWebAddress('intent:x?http://example.com')).toBe('http://intent:x?http://example.com');
});
