import { StyleSheet, View } from 'react-native';
import { defaultBackendUrl } from '@/platform/system/defaultBackendUrl';
import { VideoPlayer, type VideoPlayerProps } from './VideoPlayer';

const Video = (props: Partial<VideoPlayerProps>) => (
  <View style={styles.film}>
    <VideoPlayer url={`${defaultBackendUrl()}/samples/film.mp4`} {...props} />
  </View>
);

export const states = {
  'Two, of which one plays': () => (
    <View style={styles.two}>
      <Video />
      <Video />
    </View>
  ),
  'With a cover, once': () => <Video coverUrl={`${defaultBackendUrl()}/samples/film.jpg`} repeat={false} />,
  'In its place': () => <Video fullscreenType="absolute" muted />,
  'A still preview': () => <Video disabled />,
  'Not there': () => <Video url={`${defaultBackendUrl()}/samples/none.mp4`} paused={false} />,
};

const styles = StyleSheet.create({ film: { height: 200 }, two: { gap: 8 } });
