import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import type { NetworkState } from '@/platform/system/network.types';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { lazily } from './lazily';

let mockTell: (state: NetworkState) => void;
jest.mock('@/platform/system/network', () => ({
  readNetwork: async () => ({ isConnected: false }),
  onNetwork(listener: typeof mockTell) {
    mockTell = listener;
    return () => {};
  },
}));

/** Renders a lazy screen. Loading its code first succeeds at the given attempt, e.g. 2 for one failure. */
async function openPage(successfulAttempt: number, network = () => Promise.resolve()) {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  let attempts = 0;
  const Page = lazily(
    async () => {
      attempts += 1;
      await network();
      if (attempts < successfulAttempt) throw new Error('no network');
      return { default: ({ name }: { name: string }) => <Text>{`page of ${name}`}</Text> };
    },
    { title: 'People' },
  );
  const page = (
    <Provider store={createRecordingStore().store}>
      <Page name="Alice" />
    </Provider>
  );
  return { page, ...(await render(page)) };
}
const failure = () => screen.findByText('screen_retry');

test('a lazy screen whose code failed to load is retried by the retry button and when the network returns', async () => {
  await openPage(3);
  await fireEvent.press(await failure());
  await failure();
  await act(async () => mockTell({ isConnected: true, details: {} }));
  expect(await screen.findByText('page of Alice')).toBeTruthy();
});

test('a lazy screen whose code failed to load is retried when it mounts again', async () => {
  const { page, unmount } = await openPage(2);
  await failure();
  await unmount();
  await render(page);
  expect(await screen.findByText('page of Alice')).toBeTruthy();
});

test('a slow-loading screen shows its header, then a spinner, then a retry button, and still renders when its code arrives', async () => {
  jest.useFakeTimers();
  let bring = () => {};
  await openPage(1, () => new Promise((done) => (bring = done)));
  expect(screen.getByText('People')).toBeTruthy();
  expect(screen.queryByRole('progressbar')).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(300));
  expect(screen.getByRole('progressbar')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(screen.getByText('screen_retry')).toBeTruthy();
  await act(async () => bring());
  expect(screen.getByText('page of Alice')).toBeTruthy();
  jest.useRealTimers();
});
