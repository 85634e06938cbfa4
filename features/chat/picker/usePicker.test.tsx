import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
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

const showPicker = (params: SelectUsersParams, setParams: (changed: SelectUsersParams) => void = () => {}) =>
  renderHook(() => usePicker(params, setParams), { wrapper: createRecordingStore().wrapper });

test('a picker of experts searches again, for experts only, when another picker above it has closed', async () => {
  const listeners = new Set<() => void>();
  let isFocused = true;
  const navigation = {
    isFocused: () => isFocused,
    addListener: (_event: string, listener: () => void) => (listeners.add(listener), () => listeners.delete(listener)),
    getParent: () => undefined,
  };
  const { wrapper: Store, payloadsOf } = createRecordingStore();
  const wrapper = ({ children }: { children: ReactNode }) => (
    <NavigationContext value={navigation as never}>
      <Store>{children}</Store>
    </NavigationContext>
  );
  await renderHook(() => usePicker({ onlyExperts: true }, () => {}), { wrapper });
  for (isFocused of [false, true]) await act(async () => listeners.forEach((listener) => listener()));
  const search = expect.objectContaining({ search: '', override: true, filters: { experts: true } });
  expect(payloadsOf(users.actions.requestSearchUsers)).toEqual([search, search]);
});

test('a colleague and the one-to-one chat with them are selected and deselected together, and count once', async () => {
  let choice: SelectUsersParams = {};
  const { result } = await showPicker({ allowRecent: true }, (changed) => (choice = { ...choice, ...changed }));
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
