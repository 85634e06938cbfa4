/** How tests play what no test machine has. */
import { fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import { defaultBackendUrl } from '../system/defaultBackendUrl';
import { states as films } from '../media/VideoView.gallery';
import { states as voices } from '../media/recorder.gallery';
import { mocks } from './mocks';

test('a film tells its length and its end', async () => {
  const Film = films['With sound'];
  await render(<Film />);
  const film = screen.getByTestId(`${defaultBackendUrl()}/samples/film.mp4`);
  await fireEvent(film, 'load', 6);
  await fireEvent(film, 'end');
  await userEvent.press(screen.getByText('To the end'));
  expect(screen.getByTestId('told')).toHaveTextContent(/"duration":6.*"ends":1/);
  expect(mocks.seeks).toEqual([5.5]);
});

test('the microphone is off when the page is left', async () => {
  const Voice = voices['Voice message'];
  const { unmount } = await render(<Voice />);
  await userEvent.press(screen.getByText('Record'));
  expect(mocks.recordings.at(-1)!.isOn).toBe(true);
  await unmount();
  expect(mocks.recordings.at(-1)!.isOn).toBe(false);
});
