import type { ReactNode } from 'react';
import { Animated, View } from 'react-native';
import { useAnimatedValue } from '../hooks/useAnimatedValue';
import { templateLayoutStyles } from './lesson.styles';

/** Despite their names, `renderHeader` and `renderFooter` are elements, not functions. */
type Props = { renderHeader?: ReactNode; renderFooter?: ReactNode; children?: ReactNode };

/** Scroll distance, in points, at which the floating header has fully changed to a white bar. */
const HEADER_FADE_DISTANCE = 120;

/** The content fills the screen, and the header and footer overlay it. */
const Float = ({ renderHeader, renderFooter, children }: Props) => (
  <View style={templateLayoutStyles.style.page}>
    {children}
    <View style={templateLayoutStyles.style.floatingHeader}>{renderHeader}</View>
    <View style={templateLayoutStyles.style.floatingFooter}>{renderFooter}</View>
  </View>
);

/** The content is laid out between the header and the footer. */
const Sticky = ({ renderHeader, renderFooter, children }: Props) => (
  <View style={templateLayoutStyles.style.page}>
    {renderHeader}
    <View style={templateLayoutStyles.style.page}>{children}</View>
    {renderFooter}
  </View>
);

type ScrollProps = Omit<Props, 'renderHeader'> & {
  /** Renders the floating header. Both values are the same: the scroll progress, from 0 to 1. */
  renderHeader?: (scrolled: { bnValue: Animated.Value; bnnValue: Animated.Value }) => ReactNode;
};

/** The content scrolls under a floating header, which changes to a white bar as the user scrolls. */
function ScrollableAnimated({ renderHeader, renderFooter, children }: ScrollProps) {
  const scrolled = useAnimatedValue(0);
  return (
    <Float renderHeader={renderHeader?.({ bnValue: scrolled, bnnValue: scrolled })} renderFooter={renderFooter}>
      <Animated.ScrollView
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) =>
          scrolled.setValue(Math.min(1, Math.max(0, nativeEvent.contentOffset.y / HEADER_FADE_DISTANCE)))
        }
      >
        {children}
      </Animated.ScrollView>
    </Float>
  );
}

export const TemplateLayout = { ScrollableAnimated, Float, Sticky };
