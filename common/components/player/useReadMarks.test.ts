import { act, renderHook } from '@testing-library/react-native';
import { useReadMarks } from './useReadMarks';

jest.mock('@/platform/system/idle', () => ({ idle: async () => {} }));

const page = (pageId: string, template = 'Article') => ({
  pageId,
  index: 0,
  lang: 'en',
  langId: 2,
  me: { read: 0 },
  data: { template, data: {} },
});

test('a lesson page that the user reaches is marked as read once, but not before it has rendered and the language is known', async () => {
  const read: string[] = [];
  const pages = [page('1'), page('2', 'Quiz'), page('-1'), page('4')];
  const onRead = (pageId: string) => void read.push(pageId);
  type Known = { arrived: readonly string[]; langId?: number };
  const hook = await renderHook(
    ({ arrived, langId }: Known) =>
      useReadMarks({
        pages,
        coveredId: '0',
        langId,
        onRead,
        isRendered: ({ data }) => arrived.includes(data.template),
      }),
    { initialProps: { arrived: ['Article'] } },
  );
  await act(() => hook.result.current([0]));
  expect(read).toEqual([]);
  await hook.rerender({ arrived: ['Article'], langId: 2 });
  expect(read.sort()).toEqual(['0', '1']);
  // The quiz has not rendered yet, and the page after it is optional. Neither is marked as read.
  await act(() => hook.result.current([1, 2]));
  expect(read).toHaveLength(2);
  await hook.rerender({ arrived: ['Article', 'Quiz'], langId: 2 });
  await act(() => hook.result.current([0, 3]));
  expect(read.slice(2).sort()).toEqual(['2', '4']);
});
