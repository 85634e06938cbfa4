import { actionsOf } from './conversationActions';

test.each([
  ['an ordinary conversation', {}, ['pin', 'archive'], ['more', 'mute']],
  ['a pinned and muted conversation', { mePriority: '1', meMute: true }, ['unpin'], ['more', 'unmute']],
  ['an archived conversation', { meStatus: 'ARCHIVED' }, [], ['unarchive', 'delete']],
  ['a conversation fixed by the company', { mePriority: 2, meStatus: 'ARCHIVED' }, [], []],
] as const)(
  'swiping a conversation offers only the actions that suit its state, e.g. "unpin" if it is pinned: %s',
  (_name, conversation, left, right) => {
    expect(actionsOf(conversation, true)).toEqual({ left, right });
  },
);
