import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { AnimatedFlatList } from './AnimatedFlatList';

jest.useFakeTimers();
const scrollToOffset = jest.spyOn(FlatList.prototype, 'scrollToOffset').mockImplementation(() => {});

test.each([
  { alwaysScroll: false, restsAt: 600, scrolls: true },
  { alwaysScroll: false, restsAt: 100, scrolls: false },
  { alwaysScroll: true, restsAt: 100, scrolls: true },
])(
  'the list scrolls to a new item if the user is at the end of the list, or always with `alwaysScroll`: %o',
  async ({ alwaysScroll, restsAt, scrolls }) => {
    const list = (data: number[]) => (
      <AnimatedFlatList alwaysScroll={alwaysScroll} flatListProps={{ testID: 'list', data, renderItem: () => null }} />
    );
    await render(list([1]));
    await fireEvent(screen.getByTestId('list'), 'contentSizeChange', 400, 1000);
    await act(() => jest.advanceTimersByTime(500));
    for (const y of [600, restsAt]) {
      await fireEvent.scroll(screen.getByTestId('list'), {
        nativeEvent: { contentOffset: { y }, contentSize: { height: 1000 }, layoutMeasurement: { height: 400 } },
      });
    }
    scrollToOffset.mockClear();

    await screen.rerender(list([1, 2]));
    expect(scrollToOffset).not.toHaveBeenCalled();
    await act(() => jest.advanceTimersByTime(500));
    expect(scrollToOffset.mock.calls).toEqual(scrolls ? [[{ offset: 1000 }]] : []);
  },
);
