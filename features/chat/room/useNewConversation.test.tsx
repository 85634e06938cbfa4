import { act, renderHook } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import * as network from '@/src/state/network';
import { actions } from '../data/conversation';
import { useNewConversation } from './useNewConversation';

test('a lost connection does not cancel the request for a new conversation, but leaving the room does', async () => {
  const { store, payloadsOf, wrapper } = createRecordingStore();
  store.dispatch(network.actions.networkIsOnline());
  const wanted = { newUserIds: ['4', '5'] };
  const { unmount } = await renderHook(() => useNewConversation(wanted), { wrapper });
  expect(payloadsOf(actions.requestCreateGroupConversation)).toHaveLength(1);
  await act(async () => void store.dispatch(network.actions.networkIsOffline()));
  expect(payloadsOf(actions.leaveNewConversation)).toEqual([]);
  await unmount();
  expect(payloadsOf(actions.leaveNewConversation)).toEqual([{ userIds: ['4', '5'] }]);
});
