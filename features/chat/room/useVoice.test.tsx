import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { testDevice } from '@/platform/testing/device';
import { played } from '@/platform/testing/played';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { LONGEST, useVoice, type VoiceFile } from './useVoice';

async function openComposer() {
  const { store } = createRecordingStore();
  const sent: VoiceFile[] = [];
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result, unmount } = await renderHook(() => useVoice((file) => sent.push(file)), { wrapper });
  return { voice: () => result.current, unmount, sent };
}

beforeEach(() => void (played.recordings.length = 0));
const isOn = () => played.recordings.some((recording) => recording.isOn);

test('the microphone is off once the user has left, also when they leave before it is open', async () => {
  const early = await openComposer();
  await act(async () => {
    void early.voice().begin();
    await early.unmount();
  });
  expect(isOn()).toBe(false);

  const late = await openComposer();
  await act(() => late.voice().begin());
  expect(isOn()).toBe(true);
  await late.unmount();
  await act(async () => {});
  expect(isOn()).toBe(false);
  expect([...early.sent, ...late.sent]).toEqual([]);
});

test('a second press begins nothing, and ten minutes wait to be sent', async () => {
  const { voice, sent } = await openComposer();
  await act(async () => {
    await Promise.all([voice().begin(), voice().begin()]);
  });
  expect(played.recordings).toHaveLength(1);
  testDevice.files.set('file:///app/1.m4a', 'ten minutes');
  await act(async () => played.recordings[0]!.tell(LONGEST + 90));
  expect(isOn()).toBe(false);
  expect(voice().length).toBe(LONGEST);
  await act(() => voice().finish());
  expect(sent).toMatchObject([{ milliseconds: LONGEST, path: expect.stringContaining('/unsent/') }]);
  expect(voice().length).toBeUndefined();
});

test('without a microphone the field comes back', async () => {
  const { voice } = await openComposer();
  played.isMicrophoneThere = false;
  await act(() => voice().begin());
  expect(voice().length).toBeUndefined();
  played.isMicrophoneThere = true;
});
