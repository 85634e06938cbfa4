import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { PageScroll } from '@/common/components/player/PageScroll';
import { LinearGradient } from '@/platform/views/LinearGradient';

/** A dark gradient as tall as its children, which keeps their text readable on any image. They scroll if too tall. */
export const Shade = ({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <LinearGradient
    colors={['transparent', 'rgba(20, 20, 20, 0.5)', 'rgba(20, 20, 20, 0.85)']}
    locations={[0, 0.35, 1]}
    style={[styles.shade, style]}
  >
    <PageScroll isCompact style={styles.content}>
      {children}
    </PageScroll>
  </LinearGradient>
);

const styles = StyleSheet.create({
  shade: { flexShrink: 1, paddingTop: 110, paddingHorizontal: 24 },
  content: { alignItems: 'flex-start', gap: 12 },
});
