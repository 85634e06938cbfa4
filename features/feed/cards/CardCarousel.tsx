import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { Pager } from '@/common/components/player/Pager';
import { usePager } from '@/common/components/player/usePager';
import { APP_STYLE } from '@/common/components/theme/theme';
import { carouselStyles } from './carousel.styles';

export type CarouselHandle = { turnTo(slide: number): void };

type Props = {
  count: number;
  /** The width in points. Defaults to the width of a feed card. */
  width?: number;
  renderSlide: (slide: number) => ReactNode;
  /** True while the card is on screen. To save work, a card that was never on screen renders only its first slide. */
  isVisible: boolean;
  /** Buttons overlaid at the top left. The slide counter is at the top right. */
  children?: ReactNode;
  hasCounter?: boolean;
  onSlide?: (slide: number) => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<CarouselHandle>;
};

/** The width of a feed card, in rem. */
const WIDTH = 38;

/** A carousel inside a card, showing one slide at a time. */
export function CardCarousel({
  count,
  width = WIDTH * APP_STYLE.$rem!,
  renderSlide,
  isVisible,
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
  const [isAwake, setAwake] = useState(isVisible);
  if (isVisible && !isAwake) setAwake(true);
  const sheet = carouselStyles.style;
  /** Any touch renders the remaining slides. Returns false, so that the touch still reaches the children. */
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
