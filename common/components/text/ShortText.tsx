import { Text, type TextProps, useWindowDimensions } from 'react-native';

/** A system font that is up to 15% larger than the default adds no extra line. */
const SCALE_TOLERANCE = 0.15;
/** From this font scale on, the text gets one extra line, because fewer words fit on each line. */
const EXTRA_LINE_SCALE = 1.5;

type Props = Omit<TextProps, 'numberOfLines'> & {
  /** The maximum number of lines at the default font size. */
  lines?: number;
};

/** A text that is truncated after `lines` lines. With larger system fonts, more lines are allowed. */
export function ShortText({ lines = 1, ...props }: Props) {
  const { fontScale } = useWindowDimensions();
  const scale = Math.min(fontScale, props.maxFontSizeMultiplier || fontScale);
  return (
    <Text
      {...props}
      numberOfLines={Math.ceil(lines * Math.max(scale - SCALE_TOLERANCE, 1)) + (scale < EXTRA_LINE_SCALE ? 0 : 1)}
    />
  );
}
