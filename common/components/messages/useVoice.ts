import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useLocalize, useAppDispatch } from '../connected';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import { onAppState } from '@/platform/system/appState';
import { files } from '@/platform/files/files';
import { keptFiles } from '@/platform/storage/keptFiles';
import { recordSound } from '@/platform/media/recorder';
import type { Recording } from '@/platform/media/recorder.types';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import { stopPlayer } from '@/features/chat/data/voicePlayer';
import { askToRecord } from './askToRecord';

/** Milliseconds that a recording lasts at most. */
export const LONGEST = 600_000;

/** From the press on the microphone to the file. Whoever holds another one has no say any more. */
type Attempt = { recording?: Recording; length: number };

export type VoiceFile = { path: string; name: string; milliseconds: number };

/**
 * Records voice messages. The microphone is off as soon as the user sends, discards or leaves, also while it is still being
 * opened. A recording that has reached its longest, or that another screen or the app's absence has ended, waits to be sent or
 * discarded.
 */
export function useVoice(onSend: (file: VoiceFile) => void) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const attempt = useRef<Attempt>(undefined);
  /** How much is recorded; nothing while the field shows. */
  const [length, setLength] = useState<number>();

  function take(): Attempt | undefined {
    const taken = attempt.current;
    attempt.current = undefined;
    setLength(undefined);
    return taken;
  }

  async function begin() {
    if (attempt.current) return;
    const own: Attempt = { length: 0 };
    attempt.current = own;
    Tracker.chat.click('vocal');
    const isAllowed = await askToRecord(t);
    if (attempt.current !== own) return;
    if (!isAllowed) {
      take();
      return;
    }
    stopPlayer();
    dispatch(mediaPlayer.actions.setPlayerId(null));
    const recording = recordSound((milliseconds) => {
      if (attempt.current !== own) return;
      own.length = Math.min(milliseconds, LONGEST);
      setLength(own.length);
      if (milliseconds >= LONGEST) void recording.stop();
    });
    own.recording = recording;
    setLength(0);
    try {
      await recording.started;
    } catch {
      if (attempt.current !== own) return;
      take();
      dispatch(app.actions.requestSetBannerConfig({ type: 'error', text: 'voice_failed' }));
    }
  }

  async function discard() {
    const file = await take()?.recording?.stop();
    if (file) await files.remove(file.address).catch(() => {});
  }

  async function finish() {
    const taken = take();
    const file = await taken?.recording?.stop();
    if (!taken || !file) return;
    const name = `audio_${Date.now()}.${file.extension}`;
    // Each recording has a file of its own, which stays until it is sent.
    onSend({
      path: await keptFiles.keep(file.address, name).catch(() => file.address),
      name,
      milliseconds: taken.length,
    });
  }

  const leave = useEffectEvent(() => void discard());
  useEffect(() => () => leave(), []);
  useCloseOnBlur(() => {
    const { recording } = attempt.current ?? {};
    void (recording ? recording.stop() : discard());
  });
  useEffect(() => onAppState((state) => void (state === 'background' && attempt.current?.recording?.stop())), []);

  return { length, begin, discard, finish };
}
