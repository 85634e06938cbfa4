/*
 * Stacks a step's optional background and its children in a frame that fills the available space.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Background } from '@/common/components/page/Background';
import type { StepBackground } from './OnboardingTemplateProps';
import { styles } from './Screen.styles';

type Props = StepBackground & {
  children?: ReactNode;
  /**
   * Applied to the outer frame, after the built-in styles, so it overrides them.
   */
  style?: StyleProp<ViewStyle>;
  /**
   * Applied to the inner view, where it can replace the default padding.
   */
  contentStyle?: StyleProp<ViewStyle>;
  /** Makes the step's background transparent. */
  noBackgroundColor?: boolean;
};

/** The layout of an onboarding step: background and padded content. */
export function Screen({ background, backgroundType, children, style, contentStyle, noBackgroundColor }: Props) {
  return (
    <View style={[styles.style.frame, !noBackgroundColor && styles.style.painted, style]}>
      {backgroundType && background ? <Background type={backgroundType} value={background} /> : null}
      <View style={[styles.style.content, contentStyle]}>{children}</View>
    </View>
  );
}
