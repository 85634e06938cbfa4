import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { defaultBackendUrl } from '../system/defaultBackendUrl';
import { VideoView } from './VideoView';
import type { VideoHandle } from './VideoView.types';
import { Press } from '../samples/Press';

function Player({ name = 'film', isMuted = false, isRepeated = false }) {
  const video = useRef<VideoHandle>(null);
  const [isPaused, setPaused] = useState(true);
  const [status, setStatus] = useState({ duration: 0, position: 0, waits: 0, ends: 0, error: '' });
  const update = (changes: Partial<typeof status>) => setStatus((last) => ({ ...last, ...changes }));
  return (
    <View>
      <VideoView
        ref={video}
        uri={`${defaultBackendUrl()}/samples/${name}.mp4`}
        isPaused={isPaused}
        isMuted={isMuted}
        isRepeated={isRepeated}
        style={styles.video}
        onLoad={(duration) => update({ duration })}
        onProgress={(position) => update({ position })}
        onBuffering={(isBuffering) => isBuffering && setStatus((last) => ({ ...last, waits: last.waits + 1 }))}
        onEnd={() => setStatus((last) => ({ ...last, ends: last.ends + 1 }))}
        onError={(error) => update({ error })}
      />
      <Text testID="status">{JSON.stringify(status)}</Text>
      <Press title={isPaused ? 'Play' : 'Pause'} onPress={() => setPaused(!isPaused)} />
      <Press title="To the end" onPress={() => video.current?.seek(status.duration - 0.5)} />
    </View>
  );
}

export const states = {
  'With sound': () => <Player />,
  'Muted and looping': () => <Player isMuted isRepeated />,
  'Missing file': () => <Player name="none" />,
};

const styles = StyleSheet.create({ video: { height: 180, backgroundColor: 'black' } });
