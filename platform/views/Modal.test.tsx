import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Text } from 'react-native';

const { Modal, useCloseInOrder } = jest.requireActual<typeof import('./Modal')>('./Modal.ios');
const { openDocumentViewer, openSystemModal, reportTouch, systemModalClosed } =
  jest.requireActual<typeof import('./systemModal.ios')>('./systemModal.ios');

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

const texts = () => ['outer', 'inner'].filter((text) => screen.queryByText(text));

test('on iOS a modal that closes together with the modal inside it stays until that one has closed', async () => {
  const pages = (isOpen: boolean) => (
    <Modal visible={isOpen}>
      <Text>outer</Text>
      <Modal visible={isOpen}>
        <Text>inner</Text>
      </Modal>
    </Modal>
  );
  const { rerender } = await render(pages(true));
  expect(texts()).toEqual(['outer', 'inner']);
  await rerender(pages(false));
  expect(texts()).toEqual(['outer']);
  await act(async () => jest.runAllTimers());
  expect(texts()).toEqual([]);
});

test('on iOS a modal that closes with its screen waits for the modal inside it', async () => {
  function Dialog({ name, isLeft, children }: { name: string; isLeft: boolean; children?: ReactNode }) {
    const [isOpen, setOpen] = useState(true);
    const closeInOrder = useCloseInOrder();
    const leave = useEffectEvent(() => closeInOrder(() => setOpen(false)));
    useEffect(() => {
      if (isLeft) leave();
    }, [isLeft]);
    return (
      isOpen && (
        <Modal>
          <Text>{name}</Text>
          {children}
        </Modal>
      )
    );
  }
  const pages = (isLeft: boolean) => (
    <Dialog name="outer" isLeft={isLeft}>
      <Dialog name="inner" isLeft={isLeft} />
    </Dialog>
  );
  const { rerender } = await render(pages(false));
  expect(texts()).toEqual(['outer', 'inner']);
  await rerender(pages(true));
  expect(texts()).toEqual(['outer']);
  await act(async () => jest.runAllTimers());
  expect(texts()).toEqual([]);
});

test('on iOS a modal inside another one has no closing animation, so that both can unmount at once', async () => {
  await render(
    <Modal animationType="fade" testID="outer">
      <Modal animationType="fade" testID="inner" />
    </Modal>,
  );
  const animations = () => ['outer', 'inner'].map((name) => screen.getByTestId(name).props.animationType);
  expect(animations()).toEqual(['fade', 'fade']);
  for (const name of ['outer', 'inner']) await fireEvent(screen.getByTestId(name), 'show');
  expect(animations()).toEqual(['fade', 'none']);
});

test('on iOS modals wait for the photo picker, which opens after a closing menu and answers once it has closed', async () => {
  const pages = ({ isOuterOpen = true, isMenuOpen = false, isNextOpen = false }) => (
    <>
      <Modal visible={isOuterOpen}>
        <Text>outer</Text>
        <Modal visible={isMenuOpen}>
          <Text>inner</Text>
        </Modal>
      </Modal>
      <Modal visible={isNextOpen}>
        <Text>next</Text>
      </Modal>
    </>
  );
  const shown = () => ['outer', 'inner', 'next'].filter((text) => screen.queryByText(text));
  let answer = (_picked: string) => {};
  const launch = jest.fn(() => new Promise<string>((done) => (answer = done)));
  const received = jest.fn();
  const { rerender } = await render(pages({ isMenuOpen: true }));

  void openSystemModal(launch).then(received);
  await rerender(pages({}));
  await act(async () => jest.advanceTimersByTime(100));
  expect(launch).not.toHaveBeenCalled();
  await act(async () => jest.runAllTimers());
  expect(launch).toHaveBeenCalledTimes(1);

  await rerender(pages({ isOuterOpen: false, isNextOpen: true }));
  await act(async () => jest.runAllTimers());
  expect(shown()).toEqual(['outer']);
  const answersBeforeNavigation = systemModalClosed()!.then(() => received.mock.calls.length);
  await act(async () => answer('a photo'));
  expect(received).not.toHaveBeenCalled();
  expect(systemModalClosed()).toBeDefined();
  await act(async () => jest.runAllTimers());
  expect(received).toHaveBeenCalledWith('a photo');
  expect(systemModalClosed()).toBeUndefined();
  await act(async () => jest.runAllTimers());
  expect(shown()).toEqual(['next']);
  expect(await answersBeforeNavigation).toBe(1);
});

test('on iOS a double tap opens one photo picker, and a later touch shows that it has closed without an answer', async () => {
  const launch = jest.fn(() => new Promise(() => {}));
  void openSystemModal(launch);
  await act(async () => jest.runAllTimers());
  await render(
    <Modal>
      <Text>outer</Text>
    </Modal>,
  );
  await act(async () => reportTouch());
  expect(await openSystemModal(launch)).toBeUndefined();
  expect(launch).toHaveBeenCalledTimes(1);
  expect(texts()).toEqual([]);

  await act(async () => jest.advanceTimersByTime(1000));
  await act(async () => reportTouch());
  expect(texts()).toEqual(['outer']);
});

test('on iOS a document opens once all modals have closed, and the next document or modal waits for a touch', async () => {
  const page = (isOpen: boolean) => (
    <Modal visible={isOpen}>
      <Text>outer</Text>
    </Modal>
  );
  const view = jest.fn(async () => {});
  const { rerender } = await render(page(true));
  void openDocumentViewer(view);
  await act(async () => jest.runAllTimers());
  expect(view).not.toHaveBeenCalled();
  await rerender(page(false));
  await act(async () => jest.runAllTimers());
  expect(view).toHaveBeenCalledTimes(1);

  void openDocumentViewer(view);
  await rerender(page(true));
  await act(async () => jest.runAllTimers());
  expect(view).toHaveBeenCalledTimes(1);
  await act(async () => reportTouch());
  expect(view).toHaveBeenCalledTimes(2);
  await act(async () => jest.runAllTimers());
  expect(texts()).toEqual([]);
  await act(async () => reportTouch());
  expect(texts()).toEqual(['outer']);
});
