import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { defaultBackendUrl } from '../system/defaultBackendUrl';
import { VideoView } from './VideoView';
import type { VideoHandle } from './VideoView.types';
import { Press } from '../samples/Press';

function Player({ name = 'film', isMuted = false, isRepeated = false }) {
  const film = useRef<VideoHandle>(null);
  const [isPaused, setPaused] = useState(true);
  const [told, setTold] = useState({ duration: 0, position: 0, waits: 0, ends: 0, error: '' });
  const tell = (news: Partial<typeof told>) => setTold((last) => ({ ...last, ...news }));
  return (
    <View>
      <VideoView
        ref={film}
        address={`${defaultBackendUrl()}/samples/${name}.mp4`}
        isPaused={isPaused}
        isMuted={isMuted}
        isRepeated={isRepeated}
        style={styles.film}
        onLoad={(duration) => tell({ duration })}
        onProgress={(position) => tell({ position })}
        onBuffering={(isBuffering) => isBuffering && setTold((last) => ({ ...last, waits: last.waits + 1 }))}
        onEnd={() => setTold((last) => ({ ...last, ends: last.ends + 1 }))}
        onError={(error) => tell({ error })}
      />
      <Text testID="told">{JSON.stringify(told)}</Text>
      <Press title={isPaused ? 'Play' : 'Pause'} onPress={() => setPaused(!isPaused)} />
      <Press title="To the end" onPress={() => film.current?.seek(told.duration - 0.5)} />
    </View>
  );
}

export const states = {
  'With sound': () => <Player />,
  'Silent, again and again': () => <Player isMuted isRepeated />,
  'Not there': () => <Player name="none" />,
};

const styles = StyleSheet.create({ film: { height: 180, backgroundColor: 'black' } });
