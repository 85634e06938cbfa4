import { type RefObject, useEffect, useEffectEvent, useRef, useState } from 'react';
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

/** A place for the recording of a message bar that is not always shown. The recording is discarded with its screen. */
export type KeptRecording = RefObject<RecordingAttempt | undefined>;

async function remove(attempt: RecordingAttempt | undefined) {
  const file = await attempt?.recording?.stop();
  if (file) await files.remove(file.uri).catch(() => {});
}

export function useKeptRecording(): KeptRecording {
  const kept = useRef<RecordingAttempt>(undefined);
  useEffect(() => () => void remove(kept.current), []);
  return kept;
}

/**
 * Records a voice message. If the app goes to the background, or if the message bar is needed for an edit or replaced
 * for a while, the recording ends but can still be sent.
 */
export function useVoice(onSend: (file: VoiceFile) => void, kept?: KeptRecording, isHidden = false) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const ownPlace = useRef<RecordingAttempt>(undefined);
  const attempt = kept ?? ownPlace;
  /** The duration of the current voice recording in milliseconds, or undefined when there is none. */
  const [length, setLength] = useState(() => kept?.current?.length);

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

  const discard = () => remove(take());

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

  function pause() {
    const { recording } = attempt.current ?? {};
    void (recording ? recording.stop() : discard());
  }
  const leave = useEffectEvent(() => void (kept ? pause() : discard()));
  useEffect(() => () => leave(), []);
  useCloseOnBlur(pause);
  const stop = useEffectEvent(() => void attempt.current?.recording?.stop());
  useEffect(() => onAppState((state) => state === 'background' && stop()), []);
  useEffect(() => {
    if (isHidden) stop();
  }, [isHidden]);

  return { length, begin, discard, finish };
}
