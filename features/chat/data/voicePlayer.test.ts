import { mocks } from '@/platform/testing/mocks';
import { pauseVoice, playVoice, stopPlayer, voicePlayer } from './voicePlayer';

const onGone = jest.fn();
const play = (owner: string) => playVoice(owner, 'https://example.com/same.mp4', onGone);
const states = () => mocks.sounds.map(({ state }) => state);

beforeEach(() => {
  jest.useFakeTimers();
  stopPlayer();
  mocks.sounds.length = 0;
});
afterEach(() => jest.useRealTimers());

test('one voice message plays at a time, and only its own message can end it', () => {
  play('one');
  mocks.sounds[0]!.tell({ position: 400, duration: 2000 });
  pauseVoice('one');
  play('one');
  expect(voicePlayer.playbackOf('one')).toEqual({ isPaused: false, position: 400, duration: 2000 });
  play('other');
  // The first message scrolls away.
  stopPlayer('one');
  expect(states()).toEqual(['closed', 'playing']);
  expect(voicePlayer.playbackOf('one')).toBeUndefined();
  mocks.sounds[1]!.tell({ position: 2000, duration: 2000 });
  expect(states()).toEqual(['closed', 'closed']);
});

test('a recording that makes no sound is given up', () => {
  play('one');
  jest.advanceTimersByTime(10_000);
  expect(onGone).toHaveBeenCalledTimes(1);
  expect(states()).toEqual(['closed']);
});
