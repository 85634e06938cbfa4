import { View } from 'react-native';
import { VideoPlayer } from '@/common/components/media/VideoPlayer';
import type { BubbleProps } from './bubbleProps';
import { mediaStyles } from './media.styles';
import { MediaSquare } from './MediaSquare';
import { useMediaUri } from './useMediaUri';

/** A video message: shows the first frame, and plays full screen when pressed. */
export function MessageVideo(props: BubbleProps) {
  const { address } = useMediaUri(props.message, props.attachement);
  const sheet = mediaStyles.style;
  return (
    <MediaSquare {...props} kind="video">
      <View pointerEvents="none" style={[sheet.fill, sheet.video]}>
        {address && (
          <VideoPlayer
            url={address}
            resizeMode="cover"
            paused
            disabled
            displayPlayButton={!props.message.isSending}
            sizePlayButton={30}
          />
        )}
      </View>
    </MediaSquare>
  );
}
