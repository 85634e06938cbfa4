import { act, renderHook } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { actions } from '../data/conversations';
import { writeMessage } from '../testing/writeMessage';
import { useMessageSearch } from './useMessageSearch';

jest.useFakeTimers();

test('message search loads page by page; once all results are loaded, typing more letters sends no new request', async () => {
  const { store, payloadsOf, wrapper } = createRecordingStore();
  const asked = () => payloadsOf(actions.requestSearchMessages).map(({ search, skip }) => [search, skip]);
  const { result, rerender } = await renderHook((search: string) => useMessageSearch(search), {
    initialProps: 'the',
    wrapper,
  });
  const type = async (search: string) => {
    await rerender(search);
    await act(async () => jest.runOnlyPendingTimers());
  };
  const answer = (state: false | -1) => act(async () => void store.dispatch(actions.setLoadingSearch(state)));

  await type('the ');
  expect(asked()).toEqual([['the', 0]]);
  expect(result.current.state).toBe('loading');
  await answer(false);
  await act(async () => result.current.loadMore());
  expect(asked()).toEqual([
    ['the', 0],
    ['the', 50],
  ]);
  await answer(-1);
  expect(result.current.state).toBe('complete');

  await type('them');
  expect(result.current.state).toBe('complete');
  expect(asked()).toHaveLength(2);

  await type('serum');
  expect(asked().slice(2)).toEqual([['serum', 0]]);
  expect(result.current.state).toBe('loading');
});

test('after missed real-time updates, message search asks the back end even if the cache has enough results', async () => {
  const { store, payloadsOf, wrapper } = createRecordingStore();
  const messages = Array.from({ length: 30 }, (_, index) =>
    writeMessage(index + 1, { type: 'TEXT', data: { text: 'serum' } }),
  );
  store.dispatch(actions.addMessages(undefined, messages));
  const { result } = await renderHook(() => useMessageSearch('serum'), { wrapper });
  const dispatch = async (...all: Parameters<typeof store.dispatch>[0][]) => {
    await act(async () => all.forEach((action) => store.dispatch(action)));
    await act(async () => jest.runOnlyPendingTimers());
  };

  await dispatch();
  expect(payloadsOf(actions.requestSearchMessages)).toHaveLength(0);
  await dispatch(actions.eventsMissed());
  expect(result.current.ids).toHaveLength(30);
  await dispatch(
    actions.addMessages(undefined, messages.slice(1)),
    actions.searchAnswered('serum'),
    actions.setLoadingSearch(-1),
  );
  expect(result.current.ids).toHaveLength(29);
  expect(payloadsOf(actions.requestSearchMessages)).toMatchObject([{ search: 'serum', skip: 0 }]);
});
