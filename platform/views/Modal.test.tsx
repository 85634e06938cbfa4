import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

const { Modal } = jest.requireActual<typeof import('./Modal')>('./Modal.ios');

beforeEach(() => void jest.useFakeTimers());
// Runs after the rendered modals have been unmounted, and lets them finish closing.
afterEach(() => void jest.runAllTimers());

test('on iOS a modal waits until the one before it has closed, unless it is inside that one', async () => {
  const pages = ({ isFirstOpen, isSecondOpen }: { isFirstOpen: boolean; isSecondOpen: boolean }) => (
    <>
      {isFirstOpen && (
        <Modal>
          <Text>first</Text>
          <Modal>
            <Text>nested</Text>
          </Modal>
        </Modal>
      )}
      <Modal visible={isSecondOpen}>
        <Text>second</Text>
      </Modal>
    </>
  );
  const texts = () => ['first', 'nested', 'second'].filter((text) => screen.queryByText(text));
  const { rerender } = await render(pages({ isFirstOpen: true, isSecondOpen: true }));
  expect(texts()).toEqual(['first', 'nested']);

  await rerender(pages({ isFirstOpen: false, isSecondOpen: true }));
  expect(texts()).toEqual([]);
  await act(async () => jest.runAllTimers());
  expect(texts()).toEqual(['second']);

  // A modal that closes before its turn does not open later.
  await rerender(pages({ isFirstOpen: true, isSecondOpen: true }));
  await rerender(pages({ isFirstOpen: false, isSecondOpen: false }));
  await act(async () => jest.runAllTimers());
  expect(texts()).toEqual([]);
  await rerender(pages({ isFirstOpen: false, isSecondOpen: true }));
  expect(texts()).toEqual(['second']);
});

test('on iOS a modal that closes together with the modal inside it stays until that one has closed', async () => {
  const pages = (isOpen: boolean) => (
    <Modal visible={isOpen}>
      <Text>outer</Text>
      <Modal visible={isOpen}>
        <Text>inner</Text>
      </Modal>
    </Modal>
  );
  const texts = () => ['outer', 'inner'].filter((text) => screen.queryByText(text));
  const { rerender } = await render(pages(true));
  expect(texts()).toEqual(['outer', 'inner']);
  await rerender(pages(false));
  expect(texts()).toEqual(['outer']);
  await act(async () => jest.runAllTimers());
  expect(texts()).toEqual([]);
});
