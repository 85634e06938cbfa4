import { Text, type TextProps, useWindowDimensions } from 'react-native';

/** A system font scale up to this much above 1 does not raise the text's line limit. */
const SCALE_TOLERANCE = 0.15;
/**
 * From this system font scale on, the line limit is raised by one more, because wrapping wastes more space when few
 * words fit on a line.
 */
const EXTRA_LINE_SCALE = 1.5;

type Props = Omit<TextProps, 'numberOfLines'> & {
  /** The maximum number of lines at the default font size. */
  lines?: number;
};

/**
 * A text that is truncated after `lines` lines. Larger font scales get more lines, so that the same words still fit.
 */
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
