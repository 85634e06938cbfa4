import { useState } from 'react';
import { Text } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { FullScreenModal } from '@/common/components/media/FullScreenModal';
import { ImageFullScreen } from '@/common/components/media/ImageFullScreen';
import { VideoFullScreen } from '@/common/components/media/VideoFullScreen';
import { Touchable } from '@/common/components/buttons/Touchable';
import { openLink } from '@/src/services/openLink';
import { type ArticleItem, linkUrl } from './articleData';
import { articleStyles } from './ArticleTemplate.styles';

const IMAGE_URL = /\.(?:svg|png|jpe?g|webp|gif)$/i;
const VIDEO_URL = /\.(?:mp4|mov|m4v|webm)$/i;

/** A link in an article. Image and video URLs open in a full-screen viewer, other URLs as a web page. */
export function ArticleLink({ item }: { item: ArticleItem }) {
  const [isOpen, setOpen] = useState(false);
  const url = linkUrl(item);
  const isMedia = IMAGE_URL.test(url) || VIDEO_URL.test(url);
  const sheet = articleStyles.style;
  if (!url) return null;
  const viewer = { source: { uri: url }, onClose: () => setOpen(false) };
  return (
    <>
      <Touchable
        accessibilityRole="link"
        onPress={() => (isMedia ? setOpen(true) : void openLink(url))}
        style={sheet.link}
      >
        <Text numberOfLines={2} style={sheet.linkText}>
          {item.text || url}
        </Text>
        <Icon icon="right-open" size={14} style={sheet.linkGlyph} />
      </Touchable>
      {isOpen && (
        <FullScreenModal onClose={viewer.onClose}>
          {IMAGE_URL.test(url) ? <ImageFullScreen {...viewer} /> : <VideoFullScreen {...viewer} paused={false} />}
        </FullScreenModal>
      )}
    </>
  );
}
