import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { PagedList } from './PagedList';

type Shown = { count: number; state: app.ListState; word?: string };

const rendered = jest.fn();
function Line({ id, word }: { id: number; word: string }) {
  rendered(id);
  return <Text>{`${word} ${id}`}</Text>;
}

async function openList(first: Shown) {
  const { store, wrapper } = createRecordingStore();
  const onLoadMore = jest.fn();
  const list = ({ count, state, word = 'row' }: Shown) => (
    <PagedList
      ids={Array.from({ length: count }, (_, index) => index)}
      state={state}
      renderItem={(id) => <Line id={id} word={id === 1 ? word : 'row'} />}
      onLoadMore={onLoadMore}
      empty={{ text: 'nothing yet' }}
    />
  );
  const { rerender } = await render(list(first), { wrapper });
  return { store, onLoadMore, show: (next: Shown) => rerender(list(next)) };
}

test('the list requests its next page when the last row renders, and gives up after three pages that add no rows', async () => {
  const { onLoadMore, show } = await openList({ count: 3, state: 'loading' });
  expect(onLoadMore).not.toHaveBeenCalled();
  await show({ count: 3, state: 'waiting' });
  expect(onLoadMore).toHaveBeenCalledTimes(1);

  await show({ count: 3, state: 'loading' });
  await show({ count: 500, state: 'waiting' });
  expect(onLoadMore).toHaveBeenCalledTimes(1);

  await show({ count: 4, state: 'waiting' });
  for (let page = 0; page < 10; page += 1) {
    await show({ count: 4, state: 'loading' });
    await show({ count: 4, state: 'waiting' });
  }
  expect(onLoadMore).toHaveBeenCalledTimes(1 + 3);
});

test('a page that failed to load is retried by the retry button and when the network returns, but not by scrolling to the end', async () => {
  const { store, onLoadMore, show } = await openList({ count: 0, state: 'failed' });
  expect(onLoadMore).not.toHaveBeenCalled();
  await fireEvent.press(screen.getByText('list_retry'));
  expect(onLoadMore).toHaveBeenCalledTimes(1);

  await act(async () => void store.dispatch(network.actions.networkIsOffline()));
  expect(screen.getByText('list_offline')).toBeTruthy();
  await act(async () => void store.dispatch(network.actions.networkIsOnline()));
  expect(onLoadMore).toHaveBeenCalledTimes(2);

  await show({ count: 0, state: 'complete' });
  expect(screen.getByText('nothing yet')).toBeTruthy();
});

test('a list page that failed to load is retried with growing delays, and again when the app resumes', async () => {
  jest.useFakeTimers();
  const { store, onLoadMore, show } = await openList({ count: 0, state: 'failed' });
  const wait = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
  for (const [index, pause] of [3, 10, 30].entries()) {
    await wait(pause - 0.5);
    expect(onLoadMore).toHaveBeenCalledTimes(index);
    await wait(1);
    expect(onLoadMore).toHaveBeenCalledTimes(index + 1);
    await show({ count: 0, state: 'loading' });
    await show({ count: 0, state: 'failed' });
  }
  await wait(600);
  expect(onLoadMore).toHaveBeenCalledTimes(3);

  await act(async () => void store.dispatch(app.actions.appPause()));
  await act(async () => void store.dispatch(app.actions.appResume()));
  expect(onLoadMore).toHaveBeenCalledTimes(4);
  await wait(4);
  expect(onLoadMore).toHaveBeenCalledTimes(5);

  // The last retry succeeded, so the next failure starts again from the shortest backoff delay.
  await show({ count: 5, state: 'complete' });
  await wait(600);
  await show({ count: 5, state: 'failed' });
  await wait(4);
  expect(onLoadMore).toHaveBeenCalledTimes(6);
  jest.useRealTimers();
});

test('a list re-renders only the rows that changed', async () => {
  const { show } = await openList({ count: 5, state: 'complete' });
  rendered.mockClear();
  await show({ count: 5, state: 'complete', word: 'changed' });
  expect(rendered.mock.calls).toEqual([[1]]);
  expect(screen.getByText('changed 1')).toBeTruthy();
});
