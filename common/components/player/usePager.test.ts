import { act, renderHook } from '@testing-library/react-native';
import { usePager } from './usePager';

const pagesOf = (keys: string) => Array.from(keys, (key) => ({ key }));

test('after pages were inserted before the current one and it was removed, the page in its place is rendered', async () => {
  const { result, rerender } = await renderHook((keys: string) => usePager({ pages: pagesOf(keys), openAt: 1 }), {
    initialProps: 'fgh',
  });
  await rerender('abcdefgh');
  await act(async () => result.current.reportInView(6));
  await rerender('abcdefh');
  expect(result.current.inView.page).toBe(6);
  expect(result.current.isNear(6)).toBe(true);
});
