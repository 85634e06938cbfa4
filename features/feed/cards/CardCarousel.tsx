import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { Pager } from '@/common/components/player/Pager';
import { usePager } from '@/common/components/player/usePager';
import { APP_STYLE } from '@/common/components/theme/theme';
import { carouselStyles } from './carousel.styles';

export type CarouselHandle = { turnTo(slide: number): void };

type Props = {
  count: number;
  /** In points; without it that of the feed's cards. */
  width?: number;
  renderSlide: (slide: number) => ReactNode;
  /** The slides after the first one wait for it, or for a finger. */
  isLookedAt: boolean;
  /** What lies over the slides at the left; the number of the slide stands at the right. */
  children?: ReactNode;
  hasCounter?: boolean;
  onSlide?: (slide: number) => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<CarouselHandle>;
};

/** How wide a card is in the feed, in rem. */
const WIDTH = 38;

/** Slides inside a card, one at a time. */
export function CardCarousel({
  count,
  width = WIDTH * APP_STYLE.$rem!,
  renderSlide,
  isLookedAt,
  children,
  hasCounter = true,
  onSlide,
  style,
  ref,
}: Props) {
  const pages = Array.from({ length: count }, (_, slide) => ({ key: String(slide) }));
  const pager = usePager({ pages, width, onRest: ({ page }) => onSlide?.(page) });
  const { turnTo } = pager;
  useImperativeHandle(ref, () => ({ turnTo }));
  const [isAwake, setAwake] = useState(isLookedAt);
  if (isLookedAt && !isAwake) setAwake(true);
  const sheet = carouselStyles.style;
  /** Hears of every finger, and takes none. */
  const wake = () => {
    setAwake(true);
    return false;
  };
  return (
    <View onStartShouldSetResponderCapture={wake} style={style}>
      <Pager pager={pager} renderPage={({ page }) => (page === 0 || isAwake) && renderSlide(page)} />
      <View pointerEvents="box-none" style={sheet.bar}>
        <View style={sheet.buttons}>{children}</View>
        {hasCounter && (
          <View pointerEvents="none" style={sheet.counter}>
            <Text style={sheet.counterText}>{`${pager.inView.page + 1}/${count}`}</Text>
          </View>
        )}
      </View>
    </View>
  );
}
