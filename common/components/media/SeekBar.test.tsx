import { fireEvent, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { SeekBar } from './SeekBar';

test('a tap on the seek bar seeks, even if the tap ends before the bar has been measured', async () => {
  const answers: (() => void)[] = [];
  jest
    .spyOn(View.prototype, 'measureInWindow')
    .mockImplementation((done) => void answers.push(() => (done as (...frame: number[]) => void)(100, 0, 200, 20)));
  const calls: [name: string, value: number][] = [];
  await render(
    <SeekBar
      label="seek"
      value={0}
      spokenValue=""
      onChange={(value) => calls.push(['change', value])}
      onRelease={(value) => calls.push(['release', value])}
    />,
  );
  const touch = { nativeEvent: { pageX: 150, pageY: 10 } };
  await fireEvent(screen.getByLabelText('seek'), 'responderGrant', touch);
  await fireEvent(screen.getByLabelText('seek'), 'responderRelease', touch);
  answers.forEach((answer) => answer());
  expect(calls).toEqual([
    ['change', 0.25],
    ['release', 0.25],
  ]);
});
