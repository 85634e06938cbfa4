import type { ReactNode } from 'react';
import { Animated, View } from 'react-native';
import { useAnimatedValue } from '../hooks/useAnimatedValue';
import { templateLayoutStyles } from './lesson.styles';

/** Header and footer come already drawn. */
type Props = { renderHeader?: ReactNode; renderFooter?: ReactNode; children?: ReactNode };

/** Points of scrolling after which a floating header has become a white bar. */
const TURNED = 120;

/** The page fills the screen; header and footer lie over it. */
const Float = ({ renderHeader, renderFooter, children }: Props) => (
  <View style={templateLayoutStyles.style.page}>
    {children}
    <View style={templateLayoutStyles.style.floatingHeader}>{renderHeader}</View>
    <View style={templateLayoutStyles.style.floatingFooter}>{renderFooter}</View>
  </View>
);

/** The page stands between header and footer. */
const Sticky = ({ renderHeader, renderFooter, children }: Props) => (
  <View style={templateLayoutStyles.style.page}>
    {renderHeader}
    <View style={templateLayoutStyles.style.page}>{children}</View>
    {renderFooter}
  </View>
);

type ScrollProps = Omit<Props, 'renderHeader'> & {
  /** Draws a `TemplateHeader` in the mode "float" with the value that follows the scrolling. */
  renderHeader?: (scrolled: { bnValue: Animated.Value; bnnValue: Animated.Value }) => ReactNode;
};

/** The page scrolls under a header that turns into a white bar on the way. */
function ScrollableAnimated({ renderHeader, renderFooter, children }: ScrollProps) {
  const scrolled = useAnimatedValue(0);
  return (
    <Float renderHeader={renderHeader?.({ bnValue: scrolled, bnnValue: scrolled })} renderFooter={renderFooter}>
      <Animated.ScrollView
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) =>
          scrolled.setValue(Math.min(1, Math.max(0, nativeEvent.contentOffset.y / TURNED)))
        }
      >
        {children}
      </Animated.ScrollView>
    </Float>
  );
}

export const TemplateLayout = { ScrollableAnimated, Float, Sticky };
