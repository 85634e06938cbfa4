import type { ComponentProps } from 'react';
import { Animated, StyleSheet, Text } from 'react-native';
import { CODE_POINTS } from './glyphs';

export { ICON_NAMES } from './glyphs';

export type IconName = keyof typeof CODE_POINTS;

/** Validates an icon name from content or configuration. Returns undefined when the font has no such icon. */
export const toIconName = (name: unknown): IconName | undefined =>
  typeof name === 'string' && Object.hasOwn(CODE_POINTS, name) ? (name as IconName) : undefined;

type Props = Pick<ComponentProps<typeof Text>, 'ref' | 'style'> & {
  icon: IconName;
  /** The icon's width and height in points. A `fontSize` in `style` overrides it. */
  size?: number;
};

/** An icon from the app's icon font, coloured by `style`. It is hidden from screen readers, so label its parent. */
export function Icon({ icon, size = 16, style, ref }: Props) {
  const { fontSize = size } = StyleSheet.flatten(style) ?? {};
  return (
    <Text
      ref={ref}
      aria-hidden
      allowFontScaling={false}
      style={[sheet.glyph, { fontSize, lineHeight: fontSize }, style]}
    >
      {String.fromCodePoint(CODE_POINTS[icon])}
    </Text>
  );
}

/** An `Icon` whose style may hold animated values. */
export const AnimatedIcon = Animated.createAnimatedComponent(Icon);

const sheet = StyleSheet.create({
  glyph: {
    fontFamily: 'LumacrestIcons',
    fontWeight: 'normal',
    fontStyle: 'normal',
    textTransform: 'none',
    includeFontPadding: false,
  },
});
