import { useWindowDimensions } from 'react-native';

/**
 * The height of a directory row's text, in points. At large font scales the person's role wraps to two lines; at very
 * large ones, their name does too.
 */
const textHeightFor = (scale: number) => (scale < 1.15 ? 42 : scale < 1.5 ? 62 : 72) * Math.max(scale, 1);

/** The height of a directory row at the user's font scale. Fixed, so that the list can use `getItemLayout`. */
export const useRowHeight = () => Math.ceil(26 + textHeightFor(useWindowDimensions().fontScale));
