/**
 * The one player of voice messages in the whole app. Each playback belongs to the message that began it: nobody else pauses
 * or ends it but by beginning another one.
 */
import { openSound } from '@/platform/sound';
import type { Sound } from '@/platform/sound.types';

/** Milliseconds. `duration` is known once it plays. */
export type Playback = { isPaused: boolean; position: number; duration?: number };
type Current = { owner: string; sound: Sound; playback: Playback; silence?: ReturnType<typeof setTimeout> };

/** Milliseconds until a recording that makes no sound counts as gone. */
const PATIENCE = 10_000;

const listeners = new Set<() => void>();
let current: Current | undefined;

function change(next: Current | undefined) {
  current = next;
  for (const listener of listeners) listener();
}

/** Ends what plays or is paused; with an owner only what belongs to it. */
export function stopVoice(owner = current?.owner) {
  if (!current || current.owner !== owner) return;
  clearTimeout(current.silence);
  current.sound.close();
  change(undefined);
}

/** Begins, or goes on where it was paused. `onGone` hears of a recording that cannot be played. */
export function playVoice(owner: string, address: string, onGone: () => void) {
  if (current?.owner === owner) {
    current.sound.play();
    change({ ...current, playback: { ...current.playback, isPaused: false } });
    return;
  }
  stopVoice();
  const sound = openSound(address, ({ position, duration }) => {
    if (current?.sound !== sound) return;
    clearTimeout(current.silence);
    if (position >= duration) stopVoice(owner);
    else change({ ...current, playback: { ...current.playback, position, duration } });
  });
  const silence = setTimeout(() => {
    stopVoice(owner);
    onGone();
  }, PATIENCE);
  change({ owner, sound, silence, playback: { isPaused: false, position: 0 } });
  sound.play();
}

export function pauseVoice(owner: string) {
  if (current?.owner !== owner) return;
  clearTimeout(current.silence);
  current.sound.pause();
  change({ ...current, playback: { ...current.playback, isPaused: true } });
}

export const voicePlayer = {
  /** How a message's playback stands; nothing while it is silent. */
  playbackOf: (owner: string) => (current?.owner === owner ? current.playback : undefined),
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};
