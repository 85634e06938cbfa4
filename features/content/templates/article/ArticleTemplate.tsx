import { Fragment, useState } from 'react';
import { View } from 'react-native';
import Animated, {
  interpolate,
  useAnimatedScrollHandler,
  useDerivedValue,
  useSharedValue,
} from 'react-native-reanimated';
import { VideoPlayer } from '@/common/components/media/VideoPlayer';
import { usePageLook } from '@/common/components/player/PageSlot';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { AndroidKeyboardSpace } from '@/platform/keyboard/KeyboardSpace';
import { readArticle, videoFieldsOf } from './articleData';
import { ArticleItemView } from './ArticleItemView';
import { articleStyles } from './ArticleTemplate.styles';
import { Byline, Kicker } from './Byline';
import { ZoomableImage } from './ZoomableImage';

/** The scroll distance over which the header bar changes colour as the article's top image scrolls away. */
const HEADER_FADE_DISTANCE = 50;

/** An article page: a header image or video, then texts, images, videos and links in one column. */
export default function ArticleTemplate(props: Partial<PageTemplateProps>) {
  const { data, pageWidth, pageHeight, headerHeight = 0, footerHeight = 0, subPageIndex, byline } = props;
  const { header, content } = readArticle(data);
  const width = Math.min(pageWidth ?? 680, 680);
  const [pictureHeight, setPictureHeight] = useState(width);
  const hasHeadline = content[0]?.type === 'text' && content[0].theme?.toLowerCase() === 'title';
  const isPicture = header?.type === 'image';
  const hasEditor = content.some(({ onSave }) => onSave !== undefined);
  const isVideo = header?.type === 'video';

  const offset = useSharedValue(0);
  const follow = useAnimatedScrollHandler(({ contentOffset }) => offset.set(contentOffset.y));
  const end = Math.max(HEADER_FADE_DISTANCE, (isVideo ? headerHeight : pictureHeight) - headerHeight / 2);
  const theme = useDerivedValue(() => interpolate(offset.get(), [end - HEADER_FADE_DISTANCE, end], [1, 0], 'clamp'));
  usePageLook({ header: isPicture || isVideo ? theme : 0, footer: 0 });

  const sheet = articleStyles.style;
  return (
    <>
      <Animated.ScrollView
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets={hasEditor}
        style={sheet.page}
        contentContainerStyle={{ paddingBottom: footerHeight + 40 }}
        scrollEventThrottle={1}
        onScroll={follow}
      >
        {isPicture && <ZoomableImage uri={header.url!} width={pageWidth ?? width} onHeight={setPictureHeight} />}
        {isVideo && (
          <View style={[sheet.headerVideo, { paddingTop: headerHeight }]}>
            <VideoPlayer
              {...videoFieldsOf(header)}
              url={header.url!}
              paused={subPageIndex !== 0}
              containerStyle={sheet.headerVideoBox}
            />
          </View>
        )}
        <View style={[sheet.column, !isPicture && !isVideo && { paddingTop: headerHeight + 10 }]}>
          {byline && byline.title !== content[0]?.content && <Kicker {...byline} />}
          {byline && !hasHeadline && <Byline {...byline} />}
          {content.map((item, index) => (
            // The index is a safe key: an article's items are never reordered.
            <Fragment key={index}>
              <ArticleItemView item={item} width={width} pageWidth={pageWidth ?? width} pageHeight={pageHeight ?? 0} />
              {byline && hasHeadline && index === 0 && <Byline {...byline} />}
            </Fragment>
          ))}
        </View>
      </Animated.ScrollView>
      {hasEditor && <AndroidKeyboardSpace />}
    </>
  );
}
