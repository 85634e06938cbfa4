import { type ComponentRef, useRef, useState } from 'react';
import {
  type ImageStyle,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  Text,
  type TextStyle,
  useWindowDimensions,
  View,
} from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { constants } from '@/common/components/theme/defaults';
import { Touchable } from '@/common/components/buttons/Touchable';
import { EVEN_LINES } from '@/features/auth/steps/TitleDescription';
import { styles } from './SlideCarousel.styles';

/** Its styles come with the content. */
export type Slide = {
  image?: string;
  resizeMode?: 'cover' | 'contain' | 'stretch' | 'center';
  style?: ImageStyle;
  styleLabels?: TextStyle;
  title?: string;
  description?: string;
};

/** Slides side by side, one to a page, with a dot for each. */
export function SlideCarousel({ slides }: { slides: readonly Slide[] }) {
  const t = useLocalize();
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const window = useWindowDimensions();
  // The page's width less its margins until it is measured, and while it is hidden: texts without width are columns of letters.
  const [width, setWidth] = useState(window.width - 2 * constants.screenPadding);
  const [activeSlide, setActiveSlide] = useState(0);

  function follow({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    if (width > 0) setActiveSlide(Math.round(nativeEvent.contentOffset.x / width));
  }

  // A mouse cannot swipe.
  const showNext = () => scroller.current?.scrollTo({ x: ((activeSlide + 1) % slides.length) * width });

  return (
    <View
      style={styles.style.carousel}
      onLayout={({ nativeEvent }) => setWidth((before) => nativeEvent.layout.width || before)}
    >
      <ScrollView
        ref={scroller}
        horizontal
        pagingEnabled
        bounces={false}
        overScrollMode="never"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={follow}
        contentContainerStyle={styles.style.slides}
      >
        {slides.map((slide, index) => (
          <SlidePage key={index} slide={slide} width={width} />
        ))}
      </ScrollView>
      {slides.length > 1 ? (
        <Touchable accessibilityLabel={t('next_slide')} onPress={showNext} style={styles.style.dots}>
          {slides.map((_, index) => (
            <View key={index} style={[styles.style.dot, index === activeSlide && styles.style.activeDot]} />
          ))}
        </Touchable>
      ) : null}
    </View>
  );
}

function SlidePage({ slide, width }: { slide: Slide; width: number }) {
  return (
    <View style={[styles.style.slide, { width }]}>
      {slide.image ? (
        <ImageOpti
          source={{ uri: slide.image }}
          format="card"
          resizeMode={slide.resizeMode}
          style={[styles.style.image, slide.style]}
        />
      ) : null}
      {slide.title ? (
        <Text
          {...EVEN_LINES}
          accessibilityRole="header"
          style={[styles.style.title, !slide.image && styles.style.titleAlone, slide.styleLabels]}
        >
          {slide.title}
        </Text>
      ) : null}
      {slide.description ? (
        <Text {...EVEN_LINES} style={[styles.style.description, slide.styleLabels]}>
          {slide.description}
        </Text>
      ) : null}
    </View>
  );
}
