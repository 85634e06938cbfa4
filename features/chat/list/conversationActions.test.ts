import { actionsOf } from './conversationActions';

test.each([
  ['an ordinary conversation', {}, ['pin', 'archive'], ['more', 'mute']],
  ['a pinned and muted one', { mePriority: '1', meMute: true }, ['unpin'], ['more', 'unmute']],
  ['an archived one', { meStatus: 'ARCHIVED' }, [], ['unarchive', 'delete']],
  ['one that the firm has fixed', { mePriority: 2, meStatus: 'ARCHIVED' }, [], []],
] as const)('%s can be dragged aside for what fits it', (_name, conversation, left, right) => {
  expect(actionsOf(conversation, true)).toEqual({ left, right });
});
