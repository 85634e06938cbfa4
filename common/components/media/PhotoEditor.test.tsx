import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { askUser } from '@/platform/system/alert';
import { mocks } from '@/platform/testing/mocks';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { AppConstants } from '@/src/core/constants';
import type { PhotoEditorHandle } from './ImageEditor';
import PhotoEditor from './PhotoEditor';

jest.mock('@/platform/system/alert', () => ({ askUser: jest.fn() }));

jest.useFakeTimers();

const PICTURE = 'data:image/jpeg;base64,/9j/';

async function open() {
  AppConstants.IMAGE_EDITOR_URL = 'https://example.com/editor';
  mocks.sentTexts.length = 0;
  const [onClose, onEdited] = [jest.fn(), jest.fn()];
  const editor = createRef<PhotoEditorHandle>();
  await render(<PhotoEditor ref={editor} source={{ uri: PICTURE }} onClose={onClose} onEdited={onEdited} />, {
    wrapper: createRecordingStore().wrapper,
  });
  const page = () => screen.getByTestId(AppConstants.IMAGE_EDITOR_URL);
  const say = (message: unknown) =>
    fireEvent(page(), 'text', typeof message === 'string' ? message : JSON.stringify(message));
  const wait = (milliseconds: number) => act(async () => void (await jest.advanceTimersByTimeAsync(milliseconds)));
  const pressBack = () => act(async () => editor.current!.leave());
  return { onClose, onEdited, pressBack, say, wait, load: (isThere = true) => fireEvent(page(), 'load', isThere) };
}

test('the photo editor sends the image to its web page once, and reassembles the edited image from several messages', async () => {
  const { say, load, onEdited, onClose } = await open();
  await load();
  await load();
  expect(mocks.sentTexts).toEqual([JSON.stringify({ url: PICTURE, headers: {} })]);

  for (const message of ['no JSON', '7', { type: 'upload', data: 'of an earlier try' }, { type: 'newUpload' }])
    await say(message);
  for (const data of ['data:image/jpeg;', 'base64,', 'abc']) await say({ type: 'upload', data });
  await say({ type: 'uploadComplete' });
  expect(onEdited).toHaveBeenCalledWith('data:image/jpeg;base64,abc');
  expect(onClose).not.toHaveBeenCalled();
});

test('the photo editor closes without a result when its web page finishes but has sent no image', async () => {
  const { say, load, onEdited, onClose } = await open();
  await load();
  await say({ type: 'uploadComplete' });
  expect(onEdited).not.toHaveBeenCalled();
  expect(onClose).toHaveBeenCalled();
});

test('the photo editor shows an error when its web page has not reported "ready" after 30 seconds', async () => {
  const early = await open();
  await early.say({ type: 'ready' });
  await early.load();
  await early.wait(60_000);
  expect(screen.queryByText('list_failed')).toBeNull();
  await screen.unmount();

  const silent = await open();
  await silent.load();
  await silent.wait(31_000);
  expect(screen.getByText('list_failed')).toBeTruthy();
  await fireEvent.press(screen.getByLabelText('close'));
  expect(silent.onClose).toHaveBeenCalled();
});

test('the back button of the photo editor asks before discarding edits', async () => {
  const { load, say, pressBack, onClose } = await open();
  await load();
  await say({ type: 'ready' });
  jest.mocked(askUser).mockResolvedValueOnce('stay');
  await pressBack();
  expect(onClose).not.toHaveBeenCalled();
  jest.mocked(askUser).mockResolvedValueOnce('leave');
  await pressBack();
  expect(onClose).toHaveBeenCalledTimes(1);
});
