import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import * as users from '@/features/people/data/users';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import type { PickableConversation, SelectUsersParams } from './pickerParams';
import { usePicker } from './usePicker';

const ANN = { userId: '1' };
const CHAT = { conversationId: '10', type: 'MONO', users: [{ userId: 'me' }, ANN] } as unknown as PickableConversation;
const GROUP = { ...CHAT, conversationId: '11', type: 'GROUP' } as PickableConversation;

const showPicker = (params: SelectUsersParams, setParams: (changed: SelectUsersParams) => void = () => {}) => {
  const { store } = createRecordingStore();
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  return { store, hook: renderHook(() => usePicker(params, setParams), { wrapper }) };
};

test('the picker leaves no filter behind, because other screens use the same user search', async () => {
  const { store, hook } = showPicker({ onlyExperts: true });
  const { unmount } = await hook;
  expect(users.selectors.onlyExperts(store.getState())).toBe(true);
  await unmount();
  expect(users.selectors.onlyExperts(store.getState())).toBe(false);
});

test('a colleague and the one-to-one chat with them are selected and deselected together, and count once', async () => {
  let choice: SelectUsersParams = {};
  const { result } = await showPicker({ allowRecent: true }, (changed) => (choice = { ...choice, ...changed })).hook;
  const pressAnn = () => act(async () => result.current.togglePerson(ANN));
  const pressChat = () => act(async () => result.current.toggleConversation(CHAT));
  const outcome = () => [
    result.current.isSelected({ kind: 'user', key: '', user: ANN }),
    result.current.isSelected({ kind: 'conversation', key: '', conversation: CHAT }),
    [...choice.selection!, ...choice.groupsSelection!].length,
  ];
  for (const [select, deselect] of [
    [pressAnn, pressChat],
    [pressChat, pressAnn],
  ] as const) {
    await select();
    expect(outcome()).toEqual([true, true, 1]);
    await deselect();
    expect(outcome()).toEqual([false, false, 0]);
  }
  await act(async () => result.current.toggleConversation(GROUP));
  expect(outcome()).toEqual([false, false, 1]);
});
