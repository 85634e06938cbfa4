import { startTransition, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ViewInstance } from 'react-native';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import type { VideoHandle } from '@/platform/media/VideoView.types';
import * as app from '@/src/state/app';
import { useSelect, useAppDispatch } from '../connected';
import { useIsScreenFocused } from '../hooks/useIsScreenFocused';
import { isOnScreen } from './isOnScreen';

/** Where a film stands, in seconds, and whether it plays. */
export type Moment = { position: number; isPlaying: boolean };

type Options = {
  /** What the caller wishes; the user may wish otherwise. */
  isPaused: boolean;
  /** Where it begins. */
  startAt?: number;
};

/** Milliseconds between two looks at whether a playing film is still to be seen. */
const LOOK = 500;
let players = 0;

/**
 * One film's playback. The store names the player that plays, so there is never more than one in the whole app. It stops
 * when its screen is left, when it has been scrolled away, and when the app goes to the background; nothing starts it again
 * but the user.
 */
export function usePlayback({ isPaused, startAt = 0 }: Options) {
  const dispatch = useAppDispatch();
  const [id] = useState(() => `player ${(players += 1)}`);
  const film = useRef<VideoHandle>(null);
  const box = useRef<ViewInstance>(null);
  const isPlaying = useSelect(mediaPlayer.selectors.isPlaying, id);
  const isAppPaused = useSelect(app.selectors.isPaused);
  const isSeen = useIsScreenFocused() && !isAppPaused;
  const [isStarted, setStarted] = useState(false);
  const [isBuffering, setBuffering] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const [duration, setDuration] = useState(0);
  const [position, setPosition] = useState(startAt);
  /** Where the user drags the film to; it stands still meanwhile. */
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
    if (!isSeen) return stop();
    // A page that is turned and comes straight back takes its film out of the window for a moment: that one goes on.
    let missed = 0;
    const look = (isThere: boolean) => {
      missed = isThere ? 0 : missed + 1;
      if (missed > 1) stop();
    };
    const timer = setInterval(() => void isOnScreen(box.current).then(look), LOOK);
    return () => clearInterval(timer);
  }, [isPlaying, isSeen, id, dispatch]);

  const seek = (seconds: number) => {
    film.current?.seek(seconds);
    setPosition(seconds);
  };
  return {
    film,
    box,
    isPlaying,
    /** False before the first start, and again after the end. */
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
      film.current?.seek(seconds);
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
    /** What the film itself reports. */
    events: {
      onLoad(length: number) {
        setDuration(length);
        if (position > 0) film.current?.seek(position);
      },
      // Nobody waits for these: they are drawn in small steps.
      onProgress: (seconds: number) => startTransition(() => setPosition(seconds)),
      onBuffering: (isWaiting: boolean) => startTransition(() => setBuffering(isWaiting)),
      onEnd() {
        pause();
        setStarted(false);
        seek(0);
      },
      onError(message: string) {
        console.warn('a film cannot be played:', message);
        setFailed(true);
        pause();
      },
    },
  };
}

export type Playback = ReturnType<typeof usePlayback>;
