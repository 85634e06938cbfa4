import { act, renderHook } from '@testing-library/react-native';
import { useFilterSearch } from './useFilterSearch';

jest.useFakeTimers();

test('a debounced search uses the latest filters, and emptying the search field skips the debounce', async () => {
  const asked: string[] = [];
  const { result, rerender, unmount } = await renderHook(
    ({ filter }: { filter: string }) => useFilterSearch((text) => asked.push(`${filter}: ${text}`), '', 4),
    {
      initialProps: { filter: 'all' },
    },
  );
  const type = (text: string) => act(async () => result.current.change(text));
  const pause = () => act(async () => void jest.advanceTimersByTime(800));

  await type('ski');
  await pause();
  await type('skin');
  await rerender({ filter: 'lessons' });
  await pause();
  expect(asked).toEqual(['lessons: skin']);

  await type('sk');
  await pause();
  await type('');
  expect(asked.slice(1)).toEqual(['lessons: sk', 'lessons: ']);
  await type('lips');
  await unmount();
  await pause();
  expect(asked).toHaveLength(3);
});
