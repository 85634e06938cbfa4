import { act, renderHook } from '@testing-library/react-native';
import * as users from '@/features/people/data/users';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import type { PickableConversation, SelectUsersParams } from './pickerParams';
import type { Recipient } from './pickerRows';
import { usePicker } from './usePicker';

const ANN: Recipient = { kind: 'user', key: '1', user: { userId: '1' } };
const chatOf = (type: 'MONO' | 'GROUP'): Recipient => {
  const conversation = { conversationId: type, type, users: [{ userId: 'me' }, ANN.user] };
  return { kind: 'conversation', key: type, conversation: conversation as unknown as PickableConversation };
};
const CHAT = chatOf('MONO');

const showPicker = (params: SelectUsersParams, setParams: (changed: SelectUsersParams) => void = () => {}) => {
  const { store, wrapper } = createRecordingStore();
  return { store, hook: renderHook(() => usePicker(params, setParams), { wrapper }) };
};

test('the picker keeps its filter while it is open, and leaves none behind: other screens use the same search', async () => {
  const { store, hook } = showPicker({ onlyExperts: true });
  const { unmount } = await hook;
  expect(users.selectors.onlyExperts(store.getState())).toBe(true);
  // Another picker above this one has closed.
  await act(async () => void store.dispatch(users.actions.resetFilters()));
  expect(users.selectors.onlyExperts(store.getState())).toBe(true);
  await unmount();
  expect(users.selectors.onlyExperts(store.getState())).toBe(false);
});

test('a colleague and the one-to-one chat with them are selected and deselected together, and count once', async () => {
  let choice: SelectUsersParams = {};
  const { result } = await showPicker({ allowRecent: true }, (changed) => (choice = { ...choice, ...changed })).hook;
  const press = (row: Recipient) => act(async () => result.current.toggle(row));
  const outcome = () => [
    result.current.isSelected(ANN),
    result.current.isSelected(CHAT),
    [...choice.selection!, ...choice.groupsSelection!].length,
  ];
  for (const [selected, deselected] of [
    [ANN, CHAT],
    [CHAT, ANN],
  ] as const) {
    await press(selected);
    expect(outcome()).toEqual([true, true, 1]);
    await press(deselected);
    expect(outcome()).toEqual([false, false, 0]);
  }
  await press(chatOf('GROUP'));
  expect(outcome()).toEqual([false, false, 1]);
});
