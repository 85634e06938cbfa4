import { startTransition, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ViewInstance } from 'react-native';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import type { VideoHandle } from '@/platform/media/VideoView.types';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { useIsScreenFocused } from '../hooks/useIsScreenFocused';
import { isOnScreen } from './isOnScreen';

/** A video's position in seconds, and whether it is playing. */
export type PlaybackState = { position: number; isPlaying: boolean };

type Options = {
  /** Pauses or plays the video when this value changes. In between, the user controls playback. */
  isPaused: boolean;
  /** The start position, in seconds. */
  startAt?: number;
};

/** How often to check that a playing video is still on screen. */
const VISIBILITY_CHECK_MS = 500;
let players = 0;

/** The playback state of one video. The store holds the id of the playing video, so only one plays at a time. */
export function usePlayback({ isPaused, startAt = 0 }: Options) {
  const dispatch = useAppDispatch();
  const [id] = useState(() => `player ${(players += 1)}`);
  const videoRef = useRef<VideoHandle>(null);
  const box = useRef<ViewInstance>(null);
  const isPlaying = useSelect(mediaPlayer.selectors.isPlaying, id);
  const isAppPaused = useSelect(app.selectors.isPaused);
  const isSeen = useIsScreenFocused() && !isAppPaused;
  const [isStarted, setStarted] = useState(false);
  const [isBuffering, setBuffering] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const [duration, setDuration] = useState(0);
  const [position, setPosition] = useState(startAt);
  /** The seek position while the user drags the seek bar. The video is paused meanwhile. */
  const [dragged, setDragged] = useState<number>();
  if (isPlaying && !isStarted) setStarted(true);

  const play = () => dispatch(mediaPlayer.actions.setPlayerId(id));
  const pause = () => dispatch(mediaPlayer.actions.disposePlayerId(id));
  const follow = useEffectEvent(() => (isPaused ? pause() : play()));
  useEffect(() => {
    follow();
    return () => dispatch(mediaPlayer.actions.disposePlayerId(id));
  }, [isPaused, id, dispatch]);

  useEffect(() => {
    if (!isPlaying) return undefined;
    const stop = () => dispatch(mediaPlayer.actions.disposePlayerId(id));
    // The user has left the screen or the app. Playback does not resume automatically.
    if (!isSeen) return stop();
    // Checks in a row that found the video off screen. Pause at the second: a swiped page may snap back.
    let missed = 0;
    const checkVisibility = (isVisible: boolean) => {
      missed = isVisible ? 0 : missed + 1;
      if (missed > 1) stop();
    };
    const timer = setInterval(() => void isOnScreen(box.current).then(checkVisibility), VISIBILITY_CHECK_MS);
    return () => clearInterval(timer);
  }, [isPlaying, isSeen, id, dispatch]);

  const seek = (seconds: number) => {
    videoRef.current?.seek(seconds);
    setPosition(seconds);
  };
  return {
    videoRef,
    box,
    isPlaying,
    /** False before playback first starts, and again after the video ends. */
    isStarted,
    isBuffering: isBuffering && isPlaying,
    isDragged: dragged !== undefined,
    hasFailed,
    duration,
    position: dragged ?? position,
    play,
    pause,
    seek,
    toggle: () => (isPlaying ? pause() : play()),
    hold(seconds: number) {
      if (dragged === undefined) pause();
      setDragged(seconds);
      videoRef.current?.seek(seconds);
    },
    release(seconds: number) {
      setDragged(undefined);
      seek(seconds);
      play();
    },
    retry() {
      setFailed(false);
      play();
    },
    /** Event handlers for the `VideoView`. */
    events: {
      onLoad(length: number) {
        setDuration(length);
        if (position > 0) videoRef.current?.seek(position);
      },
      // Progress and buffering updates are not urgent, so they render as transitions.
      onProgress: (seconds: number) => startTransition(() => setPosition(seconds)),
      onBuffering: (isWaiting: boolean) => startTransition(() => setBuffering(isWaiting)),
      onEnd() {
        pause();
        setStarted(false);
        seek(0);
      },
      onError(message: string) {
        console.warn('video playback failed:', message);
        setFailed(true);
        pause();
      },
    },
  };
}

export type Playback = ReturnType<typeof usePlayback>;
