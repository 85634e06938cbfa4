import { View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { useSelect } from '../connected';
import { ImageOpti } from './ImageOpti';
import { Loader } from '../page/Loader';
import { styles } from './ProgressPictureUpload.styles';

type Props = {
  /** The id of the upload to track. */
  statusId: string;
  showIndicator?: boolean;
};

// The overlay stays a second longer than the upload, so that the uploaded image can load beneath it.
const appear = FadeIn.duration(500);
const disappear = FadeOut.delay(1000).duration(500);

/** Covers its parent with a dimmed preview of the image that is being uploaded. */
export function ProgressPictureUpload({ statusId, showIndicator = true }: Props) {
  const { loading, localUrl } = useSelect(fileTransfer.selectors.status, statusId);
  if (!loading) return null;
  return (
    <Animated.View entering={appear} exiting={disappear} pointerEvents="none" style={styles.style.cover}>
      <ImageOpti source={{ uri: localUrl }} format="card" resizeMode="cover" style={styles.style.picture} />
      <View style={styles.style.shade}>{showIndicator ? <Loader colorVariable="white" /> : null}</View>
    </Animated.View>
  );
}
