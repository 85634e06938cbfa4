import { View } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { pendingPhoto } from '@/features/media/data/photoChange';
import { useSelect } from '@/src/state/storeHooks';
import { ImageOpti } from './ImageOpti';
import { Loader } from '../page/Loader';
import { styles } from './ProgressPictureUpload.styles';

type Props = {
  /** The kind of photo, and what it belongs to, e.g. the id of the event. */
  change: Parameters<typeof pendingPhoto>[1];
  target: string;
};

// The photo stays a second longer than it is pending, so that the uploaded image can load beneath it.
const appear = FadeIn.duration(500);
const disappear = FadeOut.delay(1000).duration(500);

/** Covers its parent with the user's new photo, dimmed, until the photo is saved. */
export function ProgressPictureUpload({ change, target }: Props) {
  const uri = useSelect(pendingPhoto, change, target);
  const isUploading = useSelect(fileTransfer.selectors.uploadingMedia, uri ?? '') !== undefined;
  if (!uri) return null;
  return (
    <Animated.View entering={appear} exiting={disappear} pointerEvents="none" style={styles.style.cover}>
      <ImageOpti source={{ uri }} format="card" resizeMode="cover" style={styles.style.picture} />
      <View style={styles.style.shade}>{isUploading ? <Loader colorVariable="white" /> : null}</View>
    </Animated.View>
  );
}
