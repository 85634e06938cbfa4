/*
 * Shows slides side by side in a paging scroll view. The measured `width` sizes each page,
 * converts the scroll offset into the active slide, and gives the target offset when the dots are
 * pressed. Scrolling is the single source of `activeSlide`: pressing the dots only scrolls, and
 * the resulting scroll events update the index. The dots appear only when there is more than one
 * slide.
 */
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
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { constants } from '@/common/components/theme/defaults';
import { Touchable } from '@/common/components/buttons/Touchable';
import { BALANCED_TEXT } from '@/features/auth/steps/TitleDescription';
import { useLocalize } from '@/src/state/storeHooks';
import { styles } from './SlideCarousel.styles';

/** One carousel slide. The back end supplies its styles along with its content. */
export type Slide = {
  image?: string;
  resizeMode?: 'cover' | 'contain' | 'stretch' | 'center';
  /**
   * Applied after the built-in image style, so it wins where both set the same property.
   */
  style?: ImageStyle;
  /**
   * Applied to both the title and the description, after their built-in styles.
   */
  styleLabels?: TextStyle;
  title?: string;
  description?: string;
};

/** A horizontally paged carousel with a dot for each slide. */
export function SlideCarousel({ slides }: { slides: readonly Slide[] }) {
  const t = useLocalize();
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  // Gives a first estimate of the width until `onLayout` reports the real one. A window of 360
  // with a padding of 20 on both sides gives 320.
  const window = useWindowDimensions();
  // Never let the width be 0 (before layout, or while hidden): text would wrap after every letter.
  const [width, setWidth] = useState(window.width - 2 * constants.screenPadding);
  // Index from 0. The dots go to (activeSlide + 1) % slides.length, so with three slides the last
  // one, 2, leads to 3 % 3 = 0, back to the start.
  const [activeSlide, setActiveSlide] = useState(0);

  function handleScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    // Rounding switches the dot halfway through a swipe: at a width of 300, offset 140 gives 0 and
    // offset 160 gives 1. The guard avoids dividing by 0, which would give an index that matches
    // no dot.
    if (width > 0) setActiveSlide(Math.round(nativeEvent.contentOffset.x / width));
  }

  // Pressing the dots shows the next slide, because a mouse cannot swipe.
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
        onScroll={handleScroll}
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

/**
 * Each part is optional and leaves no empty element behind. The page needs an explicit width,
 * because the content of a horizontal scroll view is as wide as its children, and it must equal
 * the width used for the scroll arithmetic.
 */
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
          {...BALANCED_TEXT}
          accessibilityRole="header"
          style={[styles.style.title, !slide.image && styles.style.titleAlone, slide.styleLabels]}
        >
          {slide.title}
        </Text>
      ) : null}
      {slide.description ? (
        <Text {...BALANCED_TEXT} style={[styles.style.description, slide.styleLabels]}>
          {slide.description}
        </Text>
      ) : null}
    </View>
  );
}
