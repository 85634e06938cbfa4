/**
 * The one player of voice messages in the whole app. Each playback belongs to the message that began it: nobody else pauses
 * or ends it but by beginning another one.
 */
import { openSound } from '@/platform/media/sound';
import type { Sound } from '@/platform/media/sound.types';

/** Milliseconds. `duration` is known once it plays. */
export type Playback = { isPaused: boolean; position: number; duration?: number };
type PlayingMedia = { owner: string; sound: Sound; playback: Playback; silence?: ReturnType<typeof setTimeout> };

/** Milliseconds until a recording that makes no sound counts as gone. */
const PATIENCE = 10_000;

const listeners = new Set<() => void>();
let playingMedia: PlayingMedia | undefined;

function change(next: PlayingMedia | undefined) {
  playingMedia = next;
  for (const listener of listeners) listener();
}

/** Ends what plays or is paused; with an owner only what belongs to it. */
export function stopPlayer(owner = playingMedia?.owner) {
  if (!playingMedia || playingMedia.owner !== owner) return;
  clearTimeout(playingMedia.silence);
  playingMedia.sound.close();
  change(undefined);
}

/** Begins, or goes on where it was paused. `onGone` hears of a recording that cannot be played. */
export function playVoice(owner: string, address: string, onGone: () => void) {
  if (playingMedia?.owner === owner) {
    playingMedia.sound.play();
    change({ ...playingMedia, playback: { ...playingMedia.playback, isPaused: false } });
    return;
  }
  stopPlayer();
  const sound = openSound(address, ({ position, duration }) => {
    if (playingMedia?.sound !== sound) return;
    clearTimeout(playingMedia.silence);
    if (position >= duration) stopPlayer(owner);
    else change({ ...playingMedia, playback: { ...playingMedia.playback, position, duration } });
  });
  const silence = setTimeout(() => {
    stopPlayer(owner);
    onGone();
  }, PATIENCE);
  change({ owner, sound, silence, playback: { isPaused: false, position: 0 } });
  sound.play();
}

export function pauseVoice(owner: string) {
  if (playingMedia?.owner !== owner) return;
  clearTimeout(playingMedia.silence);
  playingMedia.sound.pause();
  change({ ...playingMedia, playback: { ...playingMedia.playback, isPaused: true } });
}

export const voicePlayer = {
  /** How a message's playback stands; nothing while it is silent. */
  playbackOf: (owner: string) => (playingMedia?.owner === owner ? playingMedia.playback : undefined),
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
