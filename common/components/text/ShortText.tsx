import { Text, type TextProps, useWindowDimensions } from 'react-native';

/** Letters that are hardly larger than usual need no line more. */
const HARDLY = 0.15;
/** From here on few words stand beside each other: where one no longer fits, the rest of its line stays free. */
const FEW_WORDS = 1.5;

type Props = Omit<TextProps, 'numberOfLines'> & {
  /** How many it takes at the usual size of letters, before its end is cut. */
  lines?: number;
};

/** A text that is cut where it grows too long. Large letters take more lines for the same words, so that these stay whole. */
export function ShortText({ lines = 1, ...props }: Props) {
  const { fontScale } = useWindowDimensions();
  const scale = Math.min(fontScale, props.maxFontSizeMultiplier || fontScale);
  return (
    <Text {...props} numberOfLines={Math.ceil(lines * Math.max(scale - HARDLY, 1)) + (scale < FEW_WORDS ? 0 : 1)} />
  );
}
