import type { ChatMessage, MessageData } from '../data/types';
import { galleryLayout } from './galleryLayout';
import { contentOf, shownText } from './messageKind';
import { getMessageOptions } from './messageOptions';
import { MESSAGE_ACTIONS, NOTHING_SELECTED, toggle } from './selection';
import { splitAtMatches, splitLinks, toWebUrl } from './textParts';

const url = 'https://example.com/a.png';
const payload = { url };
const reference = { refId: '1', type: 'lesson' };
const message = (data: unknown, more: Partial<ChatMessage> = {}) =>
  ({ type: 'TEXT', data: data as MessageData, ...more }) as ChatMessage;

test.each<[string, ChatMessage, unknown]>([
  ['plain text', message({ text: 'Hi' }), { kind: 'MessageText' }],
  ['a system message', message({ text: 'Hi' }, { type: 'NOTIFICATION' }), { kind: 'MessageNotification' }],
  [
    'a document with text and an attachment',
    message({ text: 'Hi', attachement: payload }, { reference }),
    { kind: 'MessageReference' },
  ],
  [
    'several documents',
    message({ text: 'Hi', references: [reference] }),
    { kind: 'MessageReference', references: [reference] },
  ],
  [
    'an image with a caption',
    message({ text: 'Hi', attachement: { type: 'image', payload } }),
    { kind: 'MessageImage', attachement: payload },
  ],
  [
    'an image without a payload wrapper',
    message({ attachement: payload, type: 'image' }),
    { kind: 'MessageImage', attachement: payload },
  ],
  [
    'one image in a list',
    message({ attachements: [{ payload }], type: 'image' }),
    { kind: 'MessageImage', attachement: payload },
  ],
  ['several images', message({ attachements: [payload, payload], type: 'image' }), { kind: 'MessageGallery' }],
  ['an empty list of images', message({ attachements: [], type: 'image' }), { kind: 'MessageGallery' }],
  [
    'an image that refers to a document',
    message({ isReference: true, attachement: { payload: { url, reference } } }),
    { kind: 'MessageMediaReference', reference },
  ],
  ['the assistant’s closing message', message({ type: 'ask_finish' }), { kind: 'AskFinish' }],
])(
  'a message is rendered by the component for its content, e.g. `MessageImage` for an image: %s',
  (_, written, content) => {
    expect(contentOf(written)).toMatchObject(content as object);
  },
);

test.each([
  message({ attachement: { type: 'constructor', payload } }),
  message({ attachements: [payload], type: 'file' }),
  message({}),
])('a message of an unknown kind is not rendered', (written) => expect(contentOf(written)).toBeUndefined());

test('a message of the question assistant is translated and includes the user’s name unaltered, even with special characters', () => {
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
])('the grid of a multi-image message has only full rows: %d images', (count, layout) =>
  expect(galleryLayout(count)).toEqual(layout),
);

test('the message menu leaves out options that do not apply, such as deleting another user’s message', () => {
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

test('pressing selected messages deselects them, and editing one deselects the others', () => {
  const two = toggle(toggle(NOTHING_SELECTED, { id: '1', isOwner: true }), { id: '2' });
  expect(two.entries).toEqual([
    { id: '1', isOwner: true },
    { id: '2', isOwner: false },
  ]);
  expect(toggle(toggle(two, { id: '1' }), { id: '2' })).toEqual(NOTHING_SELECTED);

  const editing = toggle(two, { id: '3', action: MESSAGE_ACTIONS.UPDATE, text: 'Helo', isOwner: true });
  expect(editing).toMatchObject({ editedText: 'Helo', isEditing: true, entries: [{ id: '3' }] });
  expect(toggle(editing, { id: '3', action: MESSAGE_ACTIONS.UPDATE, text: 'Helo' })).toBe(editing);
  expect(toggle(editing, { id: '3' })).toEqual(NOTHING_SELECTED);
  expect(toggle(editing, { id: '2' })).toEqual({ isEditing: false, entries: [{ id: '2', isOwner: false }] });
});

test.each([
  ['Hello world', 'wor', ['Hello ', 'ld']],
  ['Hello there, HELLO', ' hello ', ['', ' there, ', '']],
  ['abc (a.c)', 'a.c', ['abc (', ')']],
  ['Hello', '(', ['Hello']],
  [' Hello ', '  ', [' Hello ']],
])(
  'a message’s text is split at the search matches, for highlighting: text "%s", search "%s"',
  (text, search, pieces) => {
    expect(splitAtMatches(text, search)).toEqual(pieces);
  },
);

test('URLs in a text become links, without trailing punctuation', () => {
  const links = (value: string) =>
    splitLinks({ type: 'text', value })
      .filter(({ type }) => type === 'url')
      .map((link) => link.value);
  expect(
    links('See https://example.com/a?b=c. Or www.example.com/rose_(colour), or this (https://example.com).'),
  ).toEqual(['https://example.com/a?b=c', 'www.example.com/rose_(colour)', 'https://example.com']);
  expect(links('No link: javascript:alert(1)//http')).toEqual([]);
});

test('a link always opens as an http(s) URL', () => {
  expect(toWebUrl('example.com/a')).toBe('http://example.com/a');
  expect(toWebUrl('HTTPS://example.com')).toBe('HTTPS://example.com');
  expect(toWebUrl('intent:x?http://example.com')).toBe('http://intent:x?http://example.com');
});
