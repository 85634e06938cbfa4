import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { LinearGradient } from '@/platform/views/LinearGradient';

/** A dark gradient as tall as its children, which keeps their text readable on any image. */
export const Shade = ({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <LinearGradient
    colors={['transparent', 'rgba(20, 20, 20, 0.5)', 'rgba(20, 20, 20, 0.85)']}
    locations={[0, 0.35, 1]}
    style={[styles.shade, style]}
  >
    {children}
  </LinearGradient>
);

const styles = StyleSheet.create({
  shade: { alignItems: 'flex-start', paddingTop: 110, paddingHorizontal: 24, gap: 12 },
});
