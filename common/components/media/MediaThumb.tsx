import { useState } from 'react';
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { VideoThumbnail } from '@/platform/media/VideoThumbnail';
import { minutesAndSeconds } from '@/src/core/dates';
import { useLocalize } from '@/src/state/storeHooks';
import { Icon } from '../icons/Icon';
import { ImageOpti } from '../pictures/ImageOpti';
import { Touchable } from '../buttons/Touchable';
import { mediaThumbStyles } from './MediaThumb.styles';

type Props = {
  uri: string;
  mimeType?: string;
  isSelected?: boolean;
  /** The thumbnail is pressable only when this handler is set. */
  onPress?: () => void;
  /** Adds a delete button to the thumbnail. */
  onDelete?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A thumbnail of a local image or video. */
export function MediaThumb({ uri, mimeType, isSelected = false, onPress, onDelete, style }: Props) {
  const t = useLocalize();
  const sheet = mediaThumbStyles.style;
  const isVideo = mimeType?.startsWith('video') ?? false;
  return (
    <View style={[sheet.tile, style]}>
      <Touchable
        accessibilityRole="imagebutton"
        accessibilityLabel={t(isVideo ? 'chat_video_message' : 'chat_image_message')}
        disabled={!onPress}
        onPress={onPress}
        style={sheet.fill}
      >
        {isVideo ? (
          <VideoThumb key={uri} uri={uri} />
        ) : (
          <ImageOpti source={{ uri }} format="thumb" disableProgressive style={sheet.fill} />
        )}
        {isSelected && (
          <View style={sheet.selected}>
            <Icon icon="ok" size={14} style={sheet.mark} />
          </View>
        )}
      </Touchable>
      {onDelete && (
        <Touchable accessibilityLabel={t('remove_picture')} onPress={onDelete} style={sheet.cross}>
          <Icon icon="close" size={9} />
        </Touchable>
      )}
    </View>
  );
}

/** A video's first frame and its duration. */
function VideoThumb({ uri }: { uri: string }) {
  const [seconds, setSeconds] = useState(0);
  const sheet = mediaThumbStyles.style;
  return (
    <>
      <VideoThumbnail uri={uri} onLoad={setSeconds} style={sheet.fill} />
      {seconds > 0 && (
        <Text allowFontScaling={false} style={sheet.length}>
          {minutesAndSeconds(seconds * 1000)}
        </Text>
      )}
    </>
  );
}
