/*
 * Shows a post as a head with the account, a carousel of its slides and a caption. Head and
 * picture slides open the post's link, if it has one; video slides do not. The carousel asks for
 * slides by index, and `Caption` handles its own folding, apart from the rest of the card.
 */
import { useState } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { ToggleButtonConnect } from '@/common/components/documents/ToggleButtonConnect';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { VideoPlayer } from '@/common/components/media/VideoPlayer';
import { NOT_ACCESSIBLE, Touchable } from '@/common/components/buttons/Touchable';
import { openLink } from '@/src/services/openLink';
import { useLocalize } from '@/src/state/storeHooks';
import { CardCarousel } from '../cards/CardCarousel';
import type { CardTemplateProps } from '../cards/cardContracts';
import { carouselStyles } from '../cards/carousel.styles';

type Slide = { type?: string; url?: string };
/**
 * All fields are optional, so a post can lack its link, its profile or its slides and still be
 * drawn.
 */
type Post = {
  instagramlink?: string;
  profile?: { url?: string; profileName?: string };
  description?: string;
  content?: readonly Slide[] & { carousel_album?: unknown };
};

/**
 * Used twice in `Caption`: as the limit for folded text, and to work out the height above which a
 * text counts as long.
 */
const LINES = 3;
/** The caption's line height, in points. */
const LINE_HEIGHT = 22;

/** A social media post with images and videos. A video on the first slide autoplays while the card is visible. */
export default function InstagramTemplate({
  data,
  docId = '',
  currentlyOnScreen = false,
  width,
}: CardTemplateProps<Post>) {
  const { instagramlink, profile, description = '', content } = data ?? {};
  const sheet = carouselStyles.style;
  // An array can carry this extra property, so it is checked before the content is read as a list
  // of slides.
  if (content?.carousel_album) return <Text> No carrousel </Text>;
  // Empty entries go first, so that every index below `slides.length` has a slide for `PostSlide`
  // to take apart.
  const slides = Array.isArray(content) ? (content as readonly Slide[]).filter(Boolean) : [];
  // Stays undefined without a link, which disables the head and the picture slides.
  const openPost = instagramlink ? () => void openLink(instagramlink) : undefined;
  return (
    <View>
      <Touchable
        disabled={!openPost}
        accessibilityLabel={profile?.profileName}
        onPress={openPost}
        style={sheet.postHead}
      >
        {profile?.url ? <ImageOpti source={{ uri: profile.url }} format="profile" style={sheet.account} /> : null}
        <Text numberOfLines={1} style={sheet.accountName}>
          {profile?.profileName}
        </Text>
        <Icon icon="instagram" size={20} style={sheet.network} />
      </Touchable>
      <CardCarousel
        count={slides.length}
        isVisible={currentlyOnScreen}
        width={width}
        hasCounter={slides.length > 1}
        renderSlide={(index) => (
          <PostSlide slide={slides[index]!} isPlaying={currentlyOnScreen && index === 0} onPress={openPost} />
        )}
        style={sheet.postSlides}
      >
        <ToggleButtonConnect.Like docId={docId} whiteMod withShadow />
      </CardCarousel>
      <Caption name={profile?.profileName} text={description} />
    </View>
  );
}

function PostSlide({
  slide: { type, url },
  isPlaying,
  onPress,
}: {
  slide: Slide;
  isPlaying: boolean;
  onPress?: () => void;
}) {
  const sheet = carouselStyles.style;
  // A slide without an address stays blank but keeps its place, so the counter and the indexes
  // still match.
  if (!url) return null;
  // Only the first slide ever gets `isPlaying`, so a video further back starts out paused.
  if (type === 'video') return <VideoPlayer url={url} paused={!isPlaying} volume={1} resizeMode="contain" />;
  return (
    <Touchable {...NOT_ACCESSIBLE} disabled={!onPress} activeOpacity={1} onPress={onPress} style={sheet.framedSlide}>
      <ImageOpti source={{ uri: url }} format="card" resizeMode="contain" style={sheet.slide} />
    </Touchable>
  );
}

/** The post's text, truncated until it is pressed. */
function Caption({ name, text }: { name?: string; text: string }) {
  const t = useLocalize();
  // The system's font scale enlarges the lines, so the height limit has to grow with it.
  const { fontScale } = useWindowDimensions();
  const [isWhole, setWhole] = useState(false);
  // The first layout has no line limit and so gives the full height. At font scale 1 the limit is
  // 3.5 × 22 = 77 points: three lines (66) fit, four (88) are long. Once true it stays true,
  // because the folded text measures only three lines and would otherwise count as short again.
  const [isLong, setLong] = useState(false);
  const sheet = carouselStyles.style;
  return (
    <Touchable disabled={!isLong} activeOpacity={1} onPress={() => setWhole(!isWhole)} style={sheet.postFoot}>
      <Text
        numberOfLines={isWhole || !isLong ? undefined : LINES}
        onLayout={({ nativeEvent }) =>
          !isWhole && setLong((was) => was || nativeEvent.layout.height > (LINES + 0.5) * LINE_HEIGHT * fontScale)
        }
        style={sheet.postText}
      >
        <Text style={sheet.postName}>{name} </Text>
        {text}
      </Text>
      {isLong && <Text style={sheet.more}>{isWhole ? t('read_less') : `${t('read_more')}...`}</Text>}
    </Touchable>
  );
}
