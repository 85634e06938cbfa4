import { Image, type ImageStyle } from 'expo-image';
import { createVideoPlayer, type VideoPlayer, type VideoThumbnail as Frame } from 'expo-video';
import { useEffect, useEffectEvent, useState } from 'react';
import type { StyleProp } from 'react-native';
import type { VideoThumbnailProps } from './VideoThumbnail.types';

/** Phones can decode about 16 videos at once, fewer than a grid shows. So its tiles take turns and keep one frame. */
const MAX_PLAYERS = 3;
const LOAD_TIMEOUT_MS = 20_000;
const MAX_SIZE = 512;

let players = 0;
const waiting: (() => void)[] = [];

async function takeTurn() {
  if (players < MAX_PLAYERS) players += 1;
  else await new Promise<void>((done) => waiting.push(done));
}

function endTurn() {
  const next = waiting.shift();
  if (next) next();
  else players -= 1;
}

const loadedDuration = (player: VideoPlayer) =>
  new Promise<number>((done, fail) => {
    player.addListener('sourceLoad', ({ duration }) => done(Number.isFinite(duration) ? duration : 0));
    player.addListener('statusChange', ({ error }) => error && fail(new Error(error.message)));
    setTimeout(() => fail(new Error('the video does not load')), LOAD_TIMEOUT_MS);
  });

async function readFirstFrame(uri: string, isWanted: () => boolean) {
  await takeTurn();
  const player = isWanted() ? createVideoPlayer(uri) : undefined;
  try {
    const duration = player && (await loadedDuration(player));
    const [frame] = (await player?.generateThumbnailsAsync(0, { maxWidth: MAX_SIZE, maxHeight: MAX_SIZE })) ?? [];
    return { frame, duration };
  } catch (error) {
    console.warn('a video has no thumbnail:', error);
    return {};
  } finally {
    player?.release();
    endTurn();
  }
}

/** A video's first frame, which fills the view. */
export function VideoThumbnail({ uri, style, onLoad }: VideoThumbnailProps) {
  const [frame, setFrame] = useState<Frame>();
  const report = useEffectEvent((duration: number) => onLoad?.(duration));
  useEffect(() => {
    let isShown = true;
    void readFirstFrame(uri, () => isShown).then((read) => {
      if (!isShown || read.duration === undefined) return;
      setFrame(read.frame);
      report(read.duration);
    });
    return () => {
      isShown = false;
    };
  }, [uri]);
  return <Image source={frame} contentFit="cover" style={style as StyleProp<ImageStyle>} />;
}
