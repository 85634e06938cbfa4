/** These tests show how to drive the mocks of the video player and the microphone. */
import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { defaultBackendUrl } from '../system/defaultBackendUrl';
import { states as videos } from '../media/VideoView.gallery';
import { states as voices } from '../media/recorder.gallery';
import { mocks } from './mocks';

test('the mocked video view reports its duration and end, and records seeks', async () => {
  const Video = videos['With sound'];
  await render(<Video />);
  const video = screen.getByTestId(`${defaultBackendUrl()}/samples/film.mp4`);
  await fireEvent(video, 'load', 6);
  await fireEvent(video, 'end');
  await userEvent.press(screen.getByText('To the end'));
  expect(screen.getByTestId('status')).toHaveTextContent(/"duration":6.*"ends":1/);
  expect(mocks.seeks).toEqual([5.5]);
});

test('the mocked microphone tells whether the app is recording', async () => {
  const Voice = voices['Voice message'];
  const { unmount } = await render(<Voice />);
  await userEvent.press(screen.getByText('Record'));
  expect(mocks.recordings.at(-1)!.isOn).toBe(true);
  await unmount();
  expect(mocks.recordings.at(-1)!.isOn).toBe(false);
});
