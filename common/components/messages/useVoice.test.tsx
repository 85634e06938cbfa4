import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import type { ContextType, ReactNode } from 'react';
import { Provider } from 'react-redux';
import { testDevice } from '@/platform/testing/device';
import { mocks } from '@/platform/testing/mocks';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { MAX_RECORDING_MS, useVoice, type VoiceFile } from './useVoice';

async function openComposer() {
  const { store } = createRecordingStore();
  const sent: VoiceFile[] = [];
  let isScreenFocused = true;
  const listeners = new Set<() => void>();
  const addListener = (_event: string, listener: () => void) =>
    listeners.add(listener) && (() => void listeners.delete(listener));
  const navigation = { isFocused: () => isScreenFocused, getParent() {}, addListener } as unknown as ContextType<
    typeof NavigationContext
  >;
  const wrapper = ({ children }: { children: ReactNode }) => (
    <NavigationContext value={navigation}>
      <Provider store={store}>{children}</Provider>
    </NavigationContext>
  );
  const { result, unmount } = await renderHook(() => useVoice((file) => sent.push(file)), { wrapper });
  /** Simulates another screen opening on top of the conversation. */
  const cover = () =>
    act(async () => {
      isScreenFocused = false;
      for (const listener of listeners) listener();
    });
  return { voice: () => result.current, unmount, sent, cover };
}

beforeEach(() => void (mocks.recordings.length = 0));
const isOn = () => mocks.recordings.some((recording) => recording.isOn);

test('the microphone turns off when the message composer unmounts, even if the recording is only just starting', async () => {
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

test('a voice recording stops when the screen loses focus, but is not discarded', async () => {
  const { voice, cover } = await openComposer();
  await act(() => voice().begin());
  await act(async () => mocks.recordings[0]!.reportProgress(2000));
  await cover();
  expect([isOn(), voice().length]).toEqual([false, 2000]);
});

test('pressing the microphone button twice starts one recording, which stops at ten minutes and can still be sent', async () => {
  const { voice, sent } = await openComposer();
  await act(async () => {
    await Promise.all([voice().begin(), voice().begin()]);
  });
  expect(mocks.recordings).toHaveLength(1);
  testDevice.files.set('file:///app/1.m4a', 'ten minutes');
  await act(async () => mocks.recordings[0]!.reportProgress(MAX_RECORDING_MS + 90));
  expect(isOn()).toBe(false);
  expect(voice().length).toBe(MAX_RECORDING_MS);
  await act(() => voice().finish());
  expect(sent).toMatchObject([{ milliseconds: MAX_RECORDING_MS, path: expect.stringContaining('/unsent/') }]);
  expect(voice().length).toBeUndefined();
});

test('the composer returns to the text input when the device has no microphone', async () => {
  const { voice } = await openComposer();
  mocks.hasMicrophone = false;
  await act(() => voice().begin());
  expect(voice().length).toBeUndefined();
  mocks.hasMicrophone = true;
});
