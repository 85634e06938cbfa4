import { useState } from 'react';
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { VideoThumbnail } from '@/platform/media/VideoThumbnail';
import { minutesAndSeconds } from '@/src/core/dates';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { attachmentOf, mediaTypeOf } from '../data/conversationMedia';
import { selectors } from '../data/conversations';
import { mediaOf } from '../data/types';
import { getIcon, getLabel } from '../messagePreview';
import { mediaStyles } from './media.styles';

type Props = {
  /** The id of a message, or of one image in a message: "12_index0" is the first image of message 12. */
  mediaId: string;
  size: number;
  /** Called when an image or video tile is pressed. */
  onPress: (mediaId: string) => void;
  style?: StyleProp<ViewStyle>;
};

const TYPES: readonly string[] = ['image', 'video', 'sticker', 'file', 'audio'];

/** A tile of the media grid: an image, a video's first frame, or a file name. */
export function MediaTile({ mediaId, size, onPress, style }: Props) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const message = useSelect(selectors.messageById, mediaId);
  const attachment = attachmentOf(message);
  const type = mediaTypeOf(attachment);
  if (!message || !attachment) return null;
  const media = mediaOf(attachment);
  const address = media.url ?? media.uri ?? '';
  const save = () =>
    dispatch(
      fileTransfer.actions.downloadMedia({
        type: 'file',
        payload: { url: address, name: media.name ?? undefined, mime: media.mime ?? undefined },
      }),
    );
  const listen = () =>
    navigate('messageDetail', { messageId: message.messageId, conversationId: message.conversationId });
  const presses: Partial<Record<string, () => void>> = {
    image: () => onPress(mediaId),
    video: () => onPress(mediaId),
    file: save,
    audio: listen,
  };
  const isKnown = type !== undefined && TYPES.includes(type);
  const press = isKnown ? presses[type] : undefined;
  const label = isKnown ? getLabel(t, type) : undefined;
  /** For a voice message, `size` holds the duration in milliseconds. */
  const length = Number(media.size) > 0 ? minutesAndSeconds(Number(media.size)) : label;
  const icon = getIcon(type);
  const sheet = mediaStyles.style;
  return (
    <Touchable
      accessibilityRole={press ? 'imagebutton' : 'image'}
      accessibilityLabel={[label, media.name].filter(Boolean).join(', ')}
      activeOpacity={0.75}
      disabled={!press}
      onPress={press}
      style={[sheet.tile, { width: size, height: size }, style]}
    >
      {type === 'image' && <ImageOpti source={{ uri: address }} format="thumb" disableProgressive style={sheet.fill} />}
      {type === 'sticker' && (
        <ImageOpti
          source={{ uri: address }}
          format="thumb"
          noCache
          resizeMode="contain"
          disableProgressive
          style={sheet.fill}
        />
      )}
      {type === 'video' && <VideoPreview address={address} />}
      {(type === 'file' || type === 'audio' || !isKnown) && (
        <View style={sheet.file}>
          {icon && <Icon icon={icon} size={28} style={sheet.glyph} />}
          <Text numberOfLines={2} ellipsizeMode="middle" style={sheet.name}>
            {type === 'audio' ? length : (media.name ?? label)}
          </Text>
        </View>
      )}
    </Touchable>
  );
}

function VideoPreview({ address }: { address: string }) {
  const [duration, setDuration] = useState(0);
  const sheet = mediaStyles.style;
  return (
    <>
      <VideoThumbnail uri={address} style={sheet.fill} onLoad={setDuration} />
      <View style={sheet.video}>
        <Icon icon="play" size={10} style={sheet.videoGlyph} />
        {duration > 0 && <Text style={sheet.videoText}>{minutesAndSeconds(duration * 1000)}</Text>}
      </View>
    </>
  );
}
