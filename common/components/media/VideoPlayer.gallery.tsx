import { StyleSheet, View } from 'react-native';
import { defaultBackendUrl } from '@/platform/system/defaultBackendUrl';
import { VideoPlayer, type VideoPlayerProps } from './VideoPlayer';

const Film = (props: Partial<VideoPlayerProps>) => (
  <View style={styles.film}>
    <VideoPlayer url={`${defaultBackendUrl()}/samples/film.mp4`} {...props} />
  </View>
);

export const states = {
  'Two, of which one plays': () => (
    <View style={styles.two}>
      <Film />
      <Film />
    </View>
  ),
  'With a cover, once': () => <Film coverUrl={`${defaultBackendUrl()}/samples/film.jpg`} repeat={false} />,
  'In its place': () => <Film fullscreenType="absolute" muted />,
  'A still preview': () => <Film disabled />,
  'Not there': () => <Film url={`${defaultBackendUrl()}/samples/none.mp4`} paused={false} />,
};

const styles = StyleSheet.create({ film: { height: 200 }, two: { gap: 8 } });
