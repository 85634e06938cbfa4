import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { askUser } from '@/platform/system/alert';
import { GestureRoot } from '@/platform/gestures/GestureRoot';
import { pickers } from '@/platform/media/pickers';
import { mocks } from '@/platform/testing/mocks';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import type { CameraProps } from './Camera';
import CameraScreen from './CameraScreen';

let mockIsAllowed = true;
jest.mock('@/features/media/data/cameraPermission', () => ({ requestCameraPermission: async () => mockIsAllowed }));
jest.mock('@/platform/system/alert', () => ({ askUser: jest.fn() }));
jest.useFakeTimers();

async function open(props: Partial<CameraProps> = {}) {
  const [onComplete, onClose] = [jest.fn(), jest.fn()];
  const camera = (current: Partial<CameraProps>) => (
    <GestureRoot>
      <CameraScreen onComplete={onComplete} onClose={onClose} {...current} />
    </GestureRoot>
  );
  await render(camera(props), { wrapper: createRecordingStore().wrapper });
  await act(async () => void (await jest.advanceTimersByTimeAsync(100)));
  if (mockIsAllowed) await fireEvent(screen.getByTestId('CameraView'), 'ready');
  return { onComplete, onClose, update: (current: Partial<CameraProps>) => screen.rerender(camera(current)) };
}
const press = (name: string) => fireEvent.press(screen.getByLabelText(name));

test('the camera lists the device photos page by page without duplicates, and converts a picked HEIC photo to JPEG', async () => {
  mocks.roll = Array.from({ length: 45 }, (_, index) => ({ uri: `ph://${index}`, name: `IMG_${index}.HEIC` }));
  const { onComplete } = await open();
  expect(screen.queryByLabelText('chat_image_message')).toBeNull();
  await press('camera_roll');
  const strip = () => screen.getByTestId('photo roll');
  for (let page = 0; page < 4; page += 1) await fireEvent(strip(), 'endReached');
  expect(strip().props.data).toEqual(mocks.roll);
  await fireEvent.press(screen.getAllByLabelText('chat_image_message')[1]!);
  expect(onComplete).toHaveBeenCalledWith([expect.objectContaining({ uri: 'ph://1', mime: 'image/jpeg' })]);
  mocks.roll = [];
});

test('in multi-photo mode the camera returns all photos at once, newest first, and asks for confirmation before discarding photos', async () => {
  const { onComplete, onClose, update } = await open({ multiple: true });
  expect(screen.queryByLabelText('camera_done')).toBeNull();
  await press('camera_take');
  // The user has deleted the pictures from before, which had put the camera into this mode.
  await update({ multiple: false });
  jest.spyOn(pickers, 'library').mockResolvedValueOnce([{ uri: 'first' }, { uri: 'second' }]);
  await press('camera_gallery');
  jest.mocked(askUser).mockResolvedValueOnce('stay');
  await press('close');
  expect(onClose).not.toHaveBeenCalled();
  await press('camera_done');
  expect(onComplete.mock.lastCall[0]).toMatchObject([
    { uri: 'first' },
    { uri: 'second' },
    { uri: 'file:///app/taken.jpg', mime: 'image/jpeg' },
  ]);
  await screen.unmount();
  expect(onComplete).toHaveBeenCalledTimes(1);
});

test('a camera that a link closes returns the photos taken so far, unless the user has discarded them', async () => {
  const kept = await open({ multiple: true });
  await press('camera_take');
  await screen.unmount();
  expect(kept.onComplete.mock.calls).toMatchObject([[[{ uri: 'file:///app/taken.jpg' }]]]);

  const discarded = await open({ multiple: true });
  await press('camera_take');
  jest.mocked(askUser).mockResolvedValueOnce('leave');
  await press('close');
  expect(discarded.onClose).toHaveBeenCalled();
  await screen.unmount();
  expect(discarded.onComplete).not.toHaveBeenCalled();
});

test.each([
  ['stay', 1],
  ['leave', 0],
])(
  'if a link closes the camera while it asks about the photos, the answer "%s" still counts',
  async (answer, times) => {
    const { onComplete } = await open({ multiple: true });
    await press('camera_take');
    const asked = Promise.withResolvers<string>();
    jest.mocked(askUser).mockReturnValueOnce(asked.promise);
    await press('close');
    await screen.unmount();
    await act(async () => asked.resolve(answer));
    expect(onComplete).toHaveBeenCalledTimes(times);
  },
);

test('the camera screen closes when permission is denied, and still offers the photo library when the camera fails to start', async () => {
  mockIsAllowed = false;
  expect((await open()).onClose).toHaveBeenCalled();
  mockIsAllowed = true;
  await screen.unmount();

  await open();
  jest.spyOn(console, 'warn').mockImplementationOnce(() => {});
  await fireEvent(screen.getByTestId('CameraView'), 'error', 'in use');
  expect(screen.getByText('camera_failed')).toBeTruthy();
  expect(screen.getByLabelText('camera_gallery')).toBeTruthy();
  // The camera can come back, e.g. when the other app closes.
  await fireEvent(screen.getByTestId('CameraView'), 'ready');
  expect(screen.queryByText('camera_failed')).toBeNull();
});
