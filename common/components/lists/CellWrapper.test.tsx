import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { CellWrapper } from './CellWrapper';
import { type Draggable, SwipeContext } from './SwipeArea';
import { useOneOpenRow } from './useOneOpenRow';

jest.useFakeTimers();

const pressed: string[] = [];
let touched: Draggable;

function List() {
  const { setSwipeable } = useOneOpenRow();
  return ['one', 'two'].map((name) => (
    <CellWrapper
      key={name}
      onPress={() => pressed.push(name)}
      setSwipeable={setSwipeable}
      renderRightActions={() => <Text accessibilityRole="button">{`Delete ${name}`}</Text>}
    >
      <Text>{name}</Text>
    </CellWrapper>
  ));
}

const show = () =>
  render(
    <SwipeContext
      value={(row) => {
        touched = row;
      }}
    >
      <List />
    </SwipeContext>,
    { wrapper: createRecordingStore().wrapper },
  );

const at = (pageX: number) => ({ nativeEvent: { pageX, pageY: 0 } });

/** Simulates the calls that `SwipeArea` makes when a row is touched, dragged and released. */
async function drag(name: string, distance: number) {
  await fireEvent(screen.getByText(name), 'touchStart');
  await fireEvent(screen.getByText(name), 'pressIn', at(200));
  await act(async () => touched.begin());
  await act(async () => touched.drag(distance));
  await act(async () => touched.release(distance, 0));
  await fireEvent(screen.getByText(name), 'press', at(200));
  await act(async () => jest.runOnlyPendingTimers());
}

const actions = () =>
  screen.queryAllByRole('button', { name: /Delete/ }).map((button) => button.props.children as string);

test('a touch on a row counts as a tap only when the finger barely moves', async () => {
  await show();
  pressed.length = 0;
  for (const [name, end] of [
    ['one', 203],
    ['two', 206],
  ] as const) {
    await fireEvent(screen.getByText(name), 'pressIn', at(200));
    await fireEvent(screen.getByText(name), 'press', at(end));
  }
  expect(pressed).toEqual(['one']);
});

test('swiping a row reveals its actions without pressing the row, and closes the row that was open before', async () => {
  await show();
  pressed.length = 0;
  expect(actions()).toEqual([]);
  await drag('one', -50);
  expect(actions()).toEqual(['Delete one']);
  await drag('two', -50);
  expect(actions()).toEqual(['Delete two']);
  await drag('two', 50);
  expect(actions()).toEqual([]);
  expect(pressed).toEqual([]);
});

test('a tap on a row with open actions only closes them', async () => {
  await show();
  pressed.length = 0;
  await drag('one', -50);
  await fireEvent(screen.getByText('one'), 'pressIn', at(200));
  await fireEvent(screen.getByText('one'), 'press', at(200));
  await act(async () => jest.runOnlyPendingTimers());
  expect(actions()).toEqual([]);
  expect(pressed).toEqual([]);
});
