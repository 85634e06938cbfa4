/** Plays one voice message at a time. `owner` is the id of the message being played. */
import { openSound } from '@/platform/media/sound';
import type { Sound } from '@/platform/media/sound.types';

/** Times are in milliseconds. `duration` is known once playback has started. */
export type Playback = { isPaused: boolean; position: number; duration?: number };
type PlayingMedia = { owner: string; sound: Sound; playback: Playback; startTimer?: ReturnType<typeof setTimeout> };

/** A recording that has not started playing after this long counts as unavailable. */
const START_TIMEOUT_MS = 10_000;

const listeners = new Set<() => void>();
let playingMedia: PlayingMedia | undefined;

function change(next: PlayingMedia | undefined) {
  playingMedia = next;
  for (const listener of listeners) listener();
}

/** Stops the playback. If `owner` (a message's id) is given, stops only that message. */
export function stopPlayer(owner = playingMedia?.owner) {
  if (!playingMedia || playingMedia.owner !== owner) return;
  clearTimeout(playingMedia.startTimer);
  playingMedia.sound.close();
  change(undefined);
}

/** Starts or resumes playback. Calls `onError` if the recording cannot be played. */
export function playVoice(owner: string, uri: string, onError: () => void) {
  if (playingMedia?.owner === owner) {
    playingMedia.sound.play();
    change({ ...playingMedia, playback: { ...playingMedia.playback, isPaused: false } });
    return;
  }
  stopPlayer();
  const sound = openSound(uri, ({ position, duration }) => {
    if (playingMedia?.sound !== sound) return;
    clearTimeout(playingMedia.startTimer);
    if (position >= duration) stopPlayer(owner);
    else change({ ...playingMedia, playback: { ...playingMedia.playback, position, duration } });
  });
  const startTimer = setTimeout(() => {
    stopPlayer(owner);
    onError();
  }, START_TIMEOUT_MS);
  change({ owner, sound, startTimer, playback: { isPaused: false, position: 0 } });
  sound.play();
}

export function pauseVoice(owner: string) {
  if (playingMedia?.owner !== owner) return;
  clearTimeout(playingMedia.startTimer);
  playingMedia.sound.pause();
  change({ ...playingMedia, playback: { ...playingMedia.playback, isPaused: true } });
}

export const voicePlayer = {
  /** A message's playback state; undefined when it is neither playing nor paused. */
  playbackOf: (owner: string) => (playingMedia?.owner === owner ? playingMedia.playback : undefined),
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
