import { renderHook } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import * as app from '@/src/state/app';
import { actions } from '../data/conversations';
import { useStartPopUp } from './useStartPopUp';

test('a pop-up passed in the route params is shown once, when the room opens', async () => {
  const { payloadsOf, wrapper } = createRecordingStore();
  const unread = { count: 3, hasMore: false, lastReadId: '4', startId: '5' };
  const open = async (onPress: string) => {
    const startPopUp = { text: 'welcome', onPress };
    const { rerender } = await renderHook(() => useStartPopUp(startPopUp, '1', unread), { wrapper });
    await rerender(undefined);
  };
  await open('handlePopUpPress');
  await open('constructor');
  const said = { text: 'welcome', type: 'info', timer: 5000 };
  expect(payloadsOf(app.actions.setNotificationPopUp)).toEqual([
    { config: { ...said, action: actions.requestGoToMessage('5', '1') } },
    { config: said },
  ]);
});
