import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

type Props = {
  /** As tall as its content if there is room, so that touches beside the content reach an image or video behind it. */
  isCompact?: boolean;
  /** The style of the content. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/**
 * Scrolls the content of a lesson page if it is taller than the screen, e.g. a long text at a large font size.
 * Every page template that does not scroll by itself must put its texts and buttons in it.
 */
export const PageScroll = ({ isCompact = false, style, children }: Props) => (
  <ScrollView
    bounces={false}
    nestedScrollEnabled
    style={isCompact && styles.compact}
    contentContainerStyle={[styles.content, style]}
  >
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({ compact: { flexGrow: 0 }, content: { flexGrow: 1 } });
