import { View } from 'react-native';
import { VideoPlayer } from '@/common/components/media/VideoPlayer';
import type { BubbleProps } from './bubbleProps';
import { mediaStyles } from './media.styles';
import { MediaSquare } from './MediaSquare';
import { useOwnFile } from './useOwnFile';

/** The first picture of a film. It plays full screen, after a press. */
export function MessageVideo(props: BubbleProps) {
  const { address } = useOwnFile(props.message, props.attachement);
  const sheet = mediaStyles.style;
  return (
    <MediaSquare {...props} kind="video">
      <View pointerEvents="none" style={[sheet.fill, sheet.film]}>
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
