import { mocks } from '@/platform/testing/mocks';
import { pauseVoice, playVoice, stopPlayer, voicePlayer } from './voicePlayer';

const onError = jest.fn();
const play = (owner: string) => playVoice(owner, 'https://example.com/same.mp4', onError);
const states = () => mocks.sounds.map(({ state }) => state);

beforeEach(() => {
  jest.useFakeTimers();
  stopPlayer();
  mocks.sounds.length = 0;
});
afterEach(() => jest.useRealTimers());

test('plays one voice message at a time, and keeps playing it when an earlier message scrolls off screen', () => {
  play('one');
  mocks.sounds[0]!.reportProgress({ position: 400, duration: 2000 });
  pauseVoice('one');
  play('one');
  expect(voicePlayer.playbackOf('one')).toEqual({ isPaused: false, position: 400, duration: 2000 });
  play('other');
  // The first message scrolls off screen and unmounts.
  stopPlayer('one');
  expect(states()).toEqual(['closed', 'playing']);
  expect(voicePlayer.playbackOf('one')).toBeUndefined();
  mocks.sounds[1]!.reportProgress({ position: 2000, duration: 2000 });
  expect(states()).toEqual(['closed', 'closed']);
});

test('reports an error when playback does not start within the timeout', () => {
  play('one');
  jest.advanceTimersByTime(10_000);
  expect(onError).toHaveBeenCalledTimes(1);
  expect(states()).toEqual(['closed']);
});
