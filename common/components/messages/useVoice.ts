import { useEffect, useEffectEvent, useRef, useState } from 'react';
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
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import { askToRecord } from './askToRecord';

export const MAX_RECORDING_MS = 600_000;

/** One attempt to record. Callbacks of an attempt are ignored once another attempt has started. */
type RecordingAttempt = { recording?: Recording; length: number };

export type VoiceFile = { path: string; name: string; milliseconds: number };

/** Records a voice message. If the app goes to the background, the recording ends but can still be sent. */
export function useVoice(onSend: (file: VoiceFile) => void) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const attempt = useRef<RecordingAttempt>(undefined);
  /** The duration of the current voice recording in milliseconds, or undefined when there is none. */
  const [length, setLength] = useState<number>();

  function take(): RecordingAttempt | undefined {
    const taken = attempt.current;
    attempt.current = undefined;
    setLength(undefined);
    return taken;
  }

  async function begin() {
    if (attempt.current) return;
    const own: RecordingAttempt = { length: 0 };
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
      own.length = Math.min(milliseconds, MAX_RECORDING_MS);
      setLength(own.length);
      if (milliseconds >= MAX_RECORDING_MS) void recording.stop();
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
    if (file) await files.remove(file.uri).catch(() => {});
  }

  async function finish() {
    const taken = take();
    const file = await taken?.recording?.stop();
    if (!taken || !file) return;
    const name = `audio_${Date.now()}.${file.extension}`;
    // Each recording gets its own file, which is kept until the message is sent.
    onSend({
      path: await keptFiles.keep(file.uri, name).catch(() => file.uri),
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
